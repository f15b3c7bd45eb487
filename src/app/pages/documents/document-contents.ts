import { inject, Injectable, signal } from '@angular/core';
import { knownRows } from '@app/core/lists/known-rows';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { isRecord } from '@app/data/repositories/answered-record';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import type {
  DocumentRefusal,
  DocumentState,
  MaterialAssetsDocument,
} from '@app/models/material-assets-document';
import type { PagedRecords } from '@app/models/paged';
import type { HttpClientResult } from '@kit/http/http-client-result';

interface ContentsPage<T = unknown> extends PagedRecords<T> {
  documentState?: DocumentState;
  policies?: { create_and_update_document?: boolean };
}

type Counts = Pick<MaterialAssetsDocument, 'documentItemsCount' | 'equipmentsCount'>;

/** The document whose items or equipment a page lists, and whether the agent may change them. */
@Injectable()
export class DocumentContents {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly recordChanges = inject(RecordChanges);
  private readonly repository = inject(DocumentsRepository);
  private readonly seenRecords = inject(SeenRecords);

  readonly reference = {
    documentSequentialId: injectRouteNumber('documentSequentialId'),
    issueSequentialId: injectRouteNumber() || undefined,
  };
  readonly state = signal<DocumentState | undefined>(undefined);
  readonly canEdit = signal(false);
  private request = 0;

  /** A page of the list, which the document counts under that name. */
  async page<T>(
    loading: Promise<Reading<ContentsPage<T>>>,
    count: keyof Counts,
  ): Promise<Reading<ContentsPage<T>> | undefined> {
    const request = ++this.request;
    const reading = await loading;
    this.takeNotes(reading.value, request);
    // The phone's copy may have stood in, and allows nothing.
    void reading.later?.then((value) => this.takeNotes(value, request));
    return knownRows(reading, async () => (await this.repository.getDocument(this.reference))?.[count]);
  }

  /** What a change has made of a record, or nothing when there was none; the agent then knows why. */
  async change<T>(send: () => Promise<HttpClientResult<T | DocumentRefusal>>): Promise<T | undefined> {
    const { success, data } = await this.loaderProvider.during(send);
    return success && isRecord(data) ? (data as T) : undefined;
  }

  /** Tells the document's card below this page. */
  tellCount(counts: Counts): void {
    const document = this.seenRecords.get('document', this.reference.documentSequentialId);
    if (document) this.recordChanges.changed('document', { ...document, ...counts });
  }

  private takeNotes(page: ContentsPage | undefined, request: number): void {
    if (!page || request !== this.request) return;
    this.state.set(page.documentState);
    this.canEdit.set(page.documentState === 'drafted' && !!page.policies?.create_and_update_document);
  }
}
