import { inject, Injectable } from '@angular/core';
import { type PrintedForm, PrintedFormsApiSource } from '@app/data/api-sources/printed-forms.api-source';
import { type PagedCollection } from '@app/models/paged';

/** The documents that the server can make of a ticket. There are none offline. */
@Injectable({ providedIn: 'root' })
export class PrintedFormsRepository {
  private readonly apiSource = inject(PrintedFormsApiSource);

  /** The last page is known only by the empty one after it. */
  async getPrintedForms(ticket: number, page: number): Promise<PagedCollection<PrintedForm> | undefined> {
    const collection = await this.apiSource.getPrintedForms(ticket, page);
    if (!Array.isArray(collection)) return undefined;
    return { collection, totalCount: 0, totalPages: collection.length ? page + 1 : page };
  }
}
