import { inject } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Reading } from '@app/core/records/reading';
import { foundRecord, type RecordAnswer } from '@app/core/records/record-answer';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import { EventsBus } from '@app/core/ui/events-bus';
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
  DocumentsPage,
  DocumentsRequest,
  DocumentStateTransition,
  EquipmentCompanyAction,
  ItemRelatedAttributes,
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import type { Outcome } from '@kit/http/outcome';
import { DocumentCopies } from './document-copies';
import { ServerOrLocal } from './server-or-local';

interface ListApiSource extends DocumentsApiSourceBase {
  getDocuments(request: DocumentsRequest, issueNumber?: number): Promise<BodyOrNothing<DocumentsPage>>;
  createDocument(body: object, issueNumber?: number): Promise<Outcome<MaterialAssetsDocument>>;
}

/**
 * Reads and changes inventory documents. The class is also the injection key: pages below a ticket provide the ticket's
 * documents, all others those of the account. Documents can be read offline; changes need the server.
 */
export abstract class DocumentsRepository {
  private readonly copies = inject(DocumentCopies);
  private readonly dbSource = inject(DocumentsDbSource);
  private readonly eventsBus = inject(EventsBus);
  private readonly recordChanges = inject(RecordChanges);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  protected abstract readonly apiSource: ListApiSource;
  abstract readonly isSearchAvailable: boolean;

  getDocuments(request: DocumentsRequest, issueNumber?: number): Promise<Reading<DocumentsPage>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getDocuments(request, issueNumber),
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

  /** For a card: also tells why there is no record. */
  openDocument(reference: DocumentReference): Promise<Reading<RecordAnswer<MaterialAssetsDocument>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getDocument(reference),
      withToast: true,
      saver: (document, asked) =>
        this.copies.save(
          this.recordChanges.unchangedSince(asked, 'document', [document]),
          reference.issueSequentialId,
        ),
      fallback: () => this.dbSource.getDocument(reference.documentSequentialId),
    });
  }

  createDocument(document: object, issueNumber?: number): Promise<Outcome<MaterialAssetsDocument>> {
    return this.serverOrLocal.change(
      () => this.apiSource.createDocument(document, issueNumber),
      async (created) => {
        this.eventsBus.publish('created:document', { document: created, issueNumber });
        // The ticket's card counts its documents.
        if (issueNumber) this.eventsBus.publish('outdated:issue_item');
        await this.keep(created, issueNumber);
      },
    );
  }

  changeDocumentEquipmentCompanyAction(
    reference: DocumentReference,
    action: EquipmentCompanyAction | null,
  ): Promise<Outcome<MaterialAssetsDocument>> {
    return this.serverOrLocal.change(
      () => this.apiSource.changeDocumentEquipmentCompanyAction(reference, action),
      (document) => this.keep(document, reference.issueSequentialId),
    );
  }

  getDocumentStates(
    reference: DocumentReference,
  ): Promise<BodyOrNothing<{ transitions: DocumentStateTransition[] }>> {
    return this.apiSource.getDocumentStates(reference);
  }

  async updateDocumentState(
    reference: DocumentReference,
    transition: DocumentStateTransition,
  ): Promise<Outcome<MaterialAssetsDocument>> {
    const outcome = await this.serverOrLocal.change(
      () => this.apiSource.updateDocumentState(reference, transition),
      (document) => this.keep(document, reference.issueSequentialId),
    );
    // A colleague may have changed the document's state, or the server may have accepted an earlier try.
    if (outcome.kind !== 'done') void this.tellLatest(reference);
    return outcome;
  }

  getDocumentItems(reference: DocumentReference, page: number): Promise<Reading<DocumentItemsPage>> {
    const { documentSequentialId: number } = reference;
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getDocumentItems(reference, page),
      withToast: true,
      saver: ({ records }) => this.dbSource.saveItems(number, records, page === 1),
      fallback: () => this.copies.getItems(number, page),
    });
  }

  createDocumentItem(
    reference: DocumentReference,
    item: DocumentItemBody,
  ): Promise<Outcome<MaterialAssetsDocumentItem>> {
    return this.changeItem(reference, () => this.apiSource.createDocumentItem(reference, item));
  }

  updateDocumentItem(
    reference: DocumentReference,
    itemId: number,
    item: DocumentItemBody,
  ): Promise<Outcome<MaterialAssetsDocumentItem>> {
    return this.changeItem(reference, () => this.apiSource.updateDocumentItem(reference, itemId, item));
  }

  deleteDocumentItem(reference: DocumentReference, itemId: number): Promise<Outcome> {
    const deletion = this.serverOrLocal.delete(
      () => this.apiSource.deleteDocumentItem(reference, itemId),
      () => {
        this.eventsBus.publish('removed:document_item', itemId);
        return this.dbSource.deleteItem(itemId);
      },
    );
    return this.tellContents(reference, deletion);
  }

  /** @param nomenclatureItemId the `id` of the goods, not of the document's item. */
  getItemRelatedAttributes(
    reference: DocumentReference,
    nomenclatureItemId: number,
  ): Promise<BodyOrNothing<ItemRelatedAttributes>> {
    return this.apiSource.getItemRelatedAttributes(reference, nomenclatureItemId);
  }

  getDocumentEquipments(
    reference: DocumentReference,
    page: number,
  ): Promise<Reading<DocumentEquipmentsPage>> {
    const { documentSequentialId: number } = reference;
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getDocumentEquipments(reference, page),
      withToast: true,
      saver: ({ records }) => this.copies.saveEquipments(number, records, page === 1),
      fallback: () => this.copies.getEquipments(number, page),
    });
  }

  /** @param equipmentId the internal `id`. */
  createDocumentEquipment(reference: DocumentReference, equipmentId: number): Promise<Outcome<Equipment>> {
    const { documentSequentialId: number } = reference;
    const change = this.serverOrLocal.change(
      () => this.apiSource.createDocumentEquipment(reference, equipmentId),
      (equipment) => {
        this.eventsBus.publish('outdated:document_contents', number);
        return this.copies.saveEquipments(number, [equipment], false);
      },
    );
    return this.tellContents(reference, change);
  }

  /** @param equipmentId the internal `id`. */
  deleteDocumentEquipment(reference: DocumentReference, equipmentId: number): Promise<Outcome> {
    const { documentSequentialId: number } = reference;
    const deletion = this.serverOrLocal.delete(
      () => this.apiSource.deleteDocumentEquipment(reference, equipmentId),
      () => {
        this.eventsBus.publish('outdated:document_contents', number);
        return this.dbSource.deleteEquipmentLink(number, equipmentId);
      },
    );
    return this.tellContents(reference, deletion);
  }

  private changeItem(
    reference: DocumentReference,
    apiCall: () => Promise<Outcome<MaterialAssetsDocumentItem>>,
  ): Promise<Outcome<MaterialAssetsDocumentItem>> {
    const { documentSequentialId: documentNumber } = reference;
    const change = this.serverOrLocal.change(apiCall, (item) => {
      this.eventsBus.publish('changed:document_item', { documentNumber, item });
      return this.dbSource.saveItem(documentNumber, item);
    });
    return this.tellContents(reference, change);
  }

  /** Tells what the document holds now. Its card shows counts, and it may no longer be a draft. */
  private async tellContents<T>(
    reference: DocumentReference,
    change: Promise<Outcome<T>>,
  ): Promise<Outcome<T>> {
    const outcome = await change;
    void this.tellLatest(reference);
    return outcome;
  }

  /** Loads the document and tells its latest version to every screen that shows it. */
  private async tellLatest(reference: DocumentReference): Promise<void> {
    await this.serverOrLocal.readServer(
      () => this.apiSource.getDocument(reference),
      (document, asked) => {
        const latest = this.recordChanges.unchangedSince(asked, 'document', [document]);
        latest.forEach((newer) => this.recordChanges.loaded('document', newer));
        return this.copies.save(latest, reference.issueSequentialId);
      },
    );
  }

  private keep(document: MaterialAssetsDocument, issueNumber?: number): Promise<void> {
    this.recordChanges.changed('document', document);
    return this.copies.save([document], issueNumber);
  }
}
