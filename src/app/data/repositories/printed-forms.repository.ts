import { inject, Injectable } from '@angular/core';
import { type PrintedForm, PrintedFormsApiSource } from '@app/data/api-sources/printed-forms.api-source';
import { type PagedCollection } from '@app/models/paged';

/** The documents that the server can make of a ticket. Without it there are none. */
@Injectable({ providedIn: 'root' })
export class PrintedFormsRepository {
  private readonly apiSource = inject(PrintedFormsApiSource);

  /** Only an empty page tells that there are no more. */
  async getPrintedForms(ticket: number, page: number): Promise<PagedCollection<PrintedForm> | undefined> {
    const collection = await this.apiSource.getPrintedForms(ticket, page);
    if (!Array.isArray(collection)) return undefined;
    return { collection, totalCount: 0, totalPages: collection.length ? page + 1 : page };
  }
}
