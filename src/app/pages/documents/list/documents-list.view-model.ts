import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { knownRows } from '@app/core/lists/known-rows';
import { ListSearch } from '@app/core/lists/list-search';
import { PagedList } from '@app/core/lists/paged-list';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import type { Reading } from '@app/core/records/reading';
import { SeenRecords } from '@app/core/records/seen-records';
import { type AppEvents, EventsBus } from '@app/core/ui/events-bus';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import type {
  DocumentsPage,
  DocumentsRequest,
  DocumentType,
  MaterialAssetsDocument,
} from '@app/models/material-assets-document';

/** The inventory documents of the account, or of the ticket in the page's path. */
@Injectable()
export class DocumentsListViewModel {
  private readonly repository = inject(DocumentsRepository);
  private readonly seenRecords = inject(SeenRecords);

  readonly issueSequentialId = injectRouteNumber() || undefined;
  readonly isSearchAvailable = this.repository.isSearchAvailable;

  readonly selectedFilter = signal<DocumentType | undefined>(undefined);
  private readonly listSearch: ListSearch = new ListSearch(() => this.list);
  readonly search = this.listSearch.find;

  /** Comes with the first page of the server's list. */
  readonly canCreateDocuments = signal(false);
  /** Without documents there is nothing to search or filter. */
  readonly hasDocuments = signal(false);

  readonly list = new PagedList<MaterialAssetsDocument>(
    async (page) => knownRows(await this.loadPage(page), async () => this.countOfTicket()),
    { kind: 'document', by: () => [this.selectedFilter(), this.listSearch.text()] },
  );

  constructor() {
    reloadWhenUnanswered(() => this.list.refresh());
    const created = inject(EventsBus).subscribe('created:document', (creation) => this.add(creation));
    inject(DestroyRef).onDestroy(() => created.unsubscribe());
  }

  async setFilter(type: DocumentType | undefined): Promise<void> {
    this.selectedFilter.set(type);
    await this.list.reload();
  }

  /** A new document comes first, even if it doesn't match the filters. */
  private add({ document, issueNumber }: AppEvents['created:document']): void {
    if (this.issueSequentialId && this.issueSequentialId !== issueNumber) return;
    this.hasDocuments.set(true);
    this.list.add(document);
  }

  /** The number of the ticket's documents. Only the server sends it, so it is missing in a stored ticket. */
  private countOfTicket(): number | undefined {
    return this.seenRecords.get('issue', this.issueSequentialId ?? 0)?.documents_count;
  }

  private async loadPage(page: number): Promise<Reading<DocumentsPage>> {
    const request: DocumentsRequest = {
      page,
      ...(this.selectedFilter() && { doc_type: this.selectedFilter() }),
      ...(this.listSearch.text() && { search_string: this.listSearch.text() }),
    };
    const reading = await this.repository.getDocuments(request, this.issueSequentialId);
    this.takeNotes(request, reading.value);
    // The phone's copy doesn't tell what the agent may do, but the server's later answer does.
    void reading.later?.then((page) => this.takeNotes(request, page));
    return reading;
  }

  private takeNotes(request: DocumentsRequest, page: DocumentsPage | undefined): void {
    if (!page || request.page !== 1) return;
    this.canCreateDocuments.set(!!page.policies?.create);
    if (!request.doc_type && !request.search_string) this.hasDocuments.set(page.totalCount > 0);
  }
}
