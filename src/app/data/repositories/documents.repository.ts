import { inject } from '@angular/core';
import { ErrorsHandler } from '@app/core/http/errors-handler';
import { foundRecord, type RecordAnswer, recordIn } from '@app/core/records/no-such-record';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import type {
  DocumentReference,
  DocumentsApiSourceBase,
} from '@app/data/api-sources/documents.api-source.base';
import { DocumentsDbSource } from '@app/data/db-sources/documents.db-source';
import type { Equipment } from '@app/models/equipment';
import type {
  DocumentEquipmentsPage,
  DocumentItemBody,
  DocumentItemsPage,
  DocumentRefusal,
  DocumentsPage,
  DocumentsRequest,
  DocumentStateTransition,
  EquipmentCompanyAction,
  ItemRelatedAttributes,
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import type { HttpClientResult, HttpClientSuccess } from '@kit/http/http-client-result';
import { doneIfGone, isAnswerLost, isRecord } from './answered-record';
import { DocumentCopies } from './document-copies';
import { bodyOf, ServerOrLocal } from './server-or-local';

interface ListApiSource extends DocumentsApiSourceBase {
  getDocuments(request: DocumentsRequest, issueNumber?: number): Promise<HttpClientResult<DocumentsPage>>;
  createDocument<T>(body: object, issueNumber?: number): Promise<HttpClientResult<T>>;
}

/** The changed record, or why the server won't change it. */
type Changed<T> = Promise<HttpClientResult<T | DocumentRefusal>>;

export const isErrorResponse = (body: unknown): body is DocumentRefusal =>
  typeof body === 'object' && body !== null && 'error' in body;

/**
 * The one door to inventory documents. It is its own injection key: the pages below a ticket bind it to the ticket's
 * documents, all others to those of the account. What can be read is read offline too, all else needs the server.
 */
export abstract class DocumentsRepository {
  private readonly copies = inject(DocumentCopies);
  private readonly dbSource = inject(DocumentsDbSource);
  private readonly errorsHandler = inject(ErrorsHandler);
  private readonly recordChanges = inject(RecordChanges);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  protected abstract readonly apiSource: ListApiSource;
  abstract readonly isSearchAvailable: boolean;

  getDocuments(request: DocumentsRequest, issueNumber?: number): Promise<Reading<DocumentsPage>> {
    return this.serverOrLocal.read({
      apiCall: () => bodyOf(this.apiSource.getDocuments(request, issueNumber)),
      withToast: true,
      saver: ({ records }, asked) => {
        this.seenRecords.remember('document', records, asked);
        return this.copies.save(this.recordChanges.unchangedSince(asked, 'document', records), issueNumber);
      },
      fallback: () => this.copies.getDocuments(request, issueNumber),
      waitsForServer: !!request.search_string,
    });
  }

  async getDocument(reference: DocumentReference): Promise<MaterialAssetsDocument | undefined> {
    return foundRecord((await this.openDocument(reference)).value);
  }

  /** For a card, which says why it has nothing to show. */
  openDocument(reference: DocumentReference): Promise<Reading<RecordAnswer<MaterialAssetsDocument>>> {
    return this.serverOrLocal.read({
      apiCall: async () => recordIn(await this.apiSource.getDocument(reference)),
      withToast: true,
      saver: (document, asked) =>
        this.copies.save(
          this.recordChanges.unchangedSince(asked, 'document', [document]),
          reference.issueSequentialId,
        ),
      fallback: () => this.dbSource.getDocument(reference.documentSequentialId),
    });
  }

  createDocument(document: object, issueNumber?: number): Changed<MaterialAssetsDocument> {
    return this.changeDocument(() => this.apiSource.createDocument(document, issueNumber), issueNumber);
  }

  changeDocumentEquipmentCompanyAction(
    reference: DocumentReference,
    action: EquipmentCompanyAction | null,
  ): Changed<MaterialAssetsDocument> {
    return this.changeDocument(
      () => this.apiSource.changeDocumentEquipmentCompanyAction(reference, action),
      reference.issueSequentialId,
    );
  }

  getDocumentStates(
    reference: DocumentReference,
  ): Promise<HttpClientResult<{ transitions: DocumentStateTransition[] }>> {
    return this.apiSource.getDocumentStates(reference);
  }

  async updateDocumentState(
    reference: DocumentReference,
    transition: DocumentStateTransition,
  ): Changed<MaterialAssetsDocument> {
    const result = await this.changeDocument(
      () => this.apiSource.updateDocumentState(reference, transition),
      reference.issueSequentialId,
    );
    // A colleague may have moved it on, or the server may have agreed to a try whose answer got lost.
    if (isErrorResponse(result.data) || isAnswerLost(result)) void this.tellLatest(reference);
    return result;
  }

  getDocumentItems(reference: DocumentReference, page: number): Promise<Reading<DocumentItemsPage>> {
    const { documentSequentialId: number } = reference;
    return this.serverOrLocal.read({
      apiCall: () => bodyOf(this.apiSource.getDocumentItems(reference, page)),
      withToast: true,
      saver: ({ records }) => this.dbSource.saveItems(number, records, page === 1),
      fallback: () => this.copies.getItems(number, page),
    });
  }

  createDocumentItem(
    reference: DocumentReference,
    item: DocumentItemBody,
  ): Changed<MaterialAssetsDocumentItem> {
    return this.changeRecord(
      () => this.apiSource.createDocumentItem(reference, item),
      (created) => this.dbSource.saveItem(reference.documentSequentialId, created),
    );
  }

  updateDocumentItem(
    reference: DocumentReference,
    itemId: number,
    item: DocumentItemBody,
  ): Changed<MaterialAssetsDocumentItem> {
    return this.changeRecord(
      () => this.apiSource.updateDocumentItem(reference, itemId, item),
      (updated) => this.dbSource.saveItem(reference.documentSequentialId, updated),
    );
  }

  deleteDocumentItem(reference: DocumentReference, itemId: number): Changed<unknown> {
    return this.change(
      () => doneIfGone(this.apiSource.deleteDocumentItem<unknown>(reference, itemId)),
      () => this.dbSource.deleteItem(itemId),
    );
  }

  /** @param nomenclatureItemId names the goods, not an item of the document. */
  getItemRelatedAttributes(
    reference: DocumentReference,
    nomenclatureItemId: number,
  ): Promise<HttpClientResult<ItemRelatedAttributes>> {
    return this.apiSource.getItemRelatedAttributes(reference, nomenclatureItemId);
  }

  getDocumentEquipments(
    reference: DocumentReference,
    page: number,
  ): Promise<Reading<DocumentEquipmentsPage>> {
    const { documentSequentialId: number } = reference;
    return this.serverOrLocal.read({
      apiCall: () => bodyOf(this.apiSource.getDocumentEquipments(reference, page)),
      withToast: true,
      saver: ({ records }) => this.copies.saveEquipments(number, records, page === 1),
      fallback: () => this.copies.getEquipments(number, page),
    });
  }

  /** @param equipmentId the internal `id`. */
  createDocumentEquipment(reference: DocumentReference, equipmentId: number): Changed<Equipment> {
    return this.changeRecord(
      () => this.apiSource.createDocumentEquipment(reference, equipmentId),
      (equipment) => this.copies.saveEquipments(reference.documentSequentialId, [equipment], false),
    );
  }

  /** @param equipmentId the internal `id`. */
  deleteDocumentEquipment(reference: DocumentReference, equipmentId: number): Changed<unknown> {
    return this.change(
      () => doneIfGone(this.apiSource.deleteDocumentEquipment<unknown>(reference, equipmentId)),
      () => this.dbSource.deleteEquipmentLink(reference.documentSequentialId, equipmentId),
    );
  }

  /** Whoever shows the document hears of the version that the server has now. */
  private async tellLatest(reference: DocumentReference): Promise<void> {
    await this.serverOrLocal.send(
      () => this.apiSource.getDocument(reference),
      ({ data }: HttpClientSuccess<MaterialAssetsDocument>, asked) => {
        const latest = this.recordChanges.unchangedSince(asked, 'document', isRecord(data) ? [data] : []);
        for (const document of latest) this.recordChanges.loaded('document', document);
        return this.copies.save(latest, reference.issueSequentialId);
      },
    );
  }

  private changeDocument(
    apiCall: () => Changed<MaterialAssetsDocument>,
    issueNumber?: number,
  ): Changed<MaterialAssetsDocument> {
    return this.changeRecord(apiCall, (document) => {
      this.recordChanges.changed('document', document);
      return this.copies.save([document], issueNumber);
    });
  }

  /** For changes that the server answers with the record. */
  private changeRecord<T>(apiCall: () => Changed<T>, saver: (record: T) => unknown): Changed<T> {
    return this.change(async () => this.withoutNonsense(await apiCall()), saver);
  }

  /** Something else with a good status must not pass for the changed record. */
  private withoutNonsense<T>(result: HttpClientResult<T | DocumentRefusal>): typeof result {
    if (!result.success || isRecord(result.data) || isErrorResponse(result.data)) return result;
    void this.errorsHandler.showRefusal(result.data);
    return { ...result, success: false, data: null, errorResponse: result.data };
  }

  /** A refusal comes as a good answer, and must not be taken for the record. */
  private change<T>(apiCall: () => Changed<T>, saver: (record: T) => unknown): Changed<T> {
    return this.serverOrLocal.send(
      () => this.withoutPage(apiCall()),
      ({ data }: HttpClientSuccess<T | DocumentRefusal>) => (isErrorResponse(data) ? undefined : saver(data)),
    );
  }

  /** An empty answer can be consent. The page that a hotel's network sends in the server's place is none. */
  private async withoutPage<T>(answer: Promise<HttpClientResult<T>>): Promise<HttpClientResult<T>> {
    const result = await answer;
    if (!result.success || typeof result.data !== 'string' || !result.data.trim()) return result;
    void this.errorsHandler.showRefusal(result.data);
    return { ...result, success: false, data: null };
  }
}
