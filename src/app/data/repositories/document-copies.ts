import { inject, Injectable } from '@angular/core';
import { DocumentsDbSource } from '@app/data/db-sources/documents.db-source';
import { EquipmentsDbSource } from '@app/data/db-sources/equipments.db-source';
import { EquipmentDbSerializer } from '@app/data/serializers/equipment.db-serializer';
import type { Equipment } from '@app/models/equipment';
import type {
  DocumentEquipmentsPage,
  DocumentItemsPage,
  DocumentsPage,
  DocumentsRequest,
  MaterialAssetsDocument,
} from '@app/models/material-assets-document';
import { storedRecords } from './stored-pages';

const LINES_PER_PAGE = 10;

/** The phone's copies of inventory documents, in the form of the server's answers. They can't be changed offline. */
@Injectable({ providedIn: 'root' })
export class DocumentCopies {
  private readonly dbSource = inject(DocumentsDbSource);
  private readonly equipmentsDbSource = inject(EquipmentsDbSource);
  private readonly equipmentSerializer = inject(EquipmentDbSerializer);

  async getDocuments({ page, doc_type }: DocumentsRequest, issueNumber?: number): Promise<DocumentsPage> {
    const where = {
      ...(issueNumber && { issueSequentialId: issueNumber }),
      ...(doc_type && { docType: doc_type }),
    };
    const order = { createdAt: 'DESC', id: 'DESC' } as const;
    const records = await storedRecords<MaterialAssetsDocument>(page, (range) =>
      this.dbSource.getDocumentsWithCount({ where, order, ...range }),
    );
    return { ...records, policies: { create: false } };
  }

  /**
   * Most answers don't name the document's ticket, so the stored ticket number is kept: by it the ticket's documents
   * are found.
   */
  save(documents: readonly MaterialAssetsDocument[], issueNumber?: number): Promise<void> {
    return this.dbSource.saveDocuments(
      documents.map((document) => ({
        ...document,
        issueSequentialId: issueNumber || document.issueSequentialId || undefined,
      })),
    );
  }

  async getItems(documentNumber: number, page: number): Promise<DocumentItemsPage> {
    const where = { documentSequentialId: documentNumber };
    const records = await storedRecords(
      page,
      (range) => this.dbSource.getItemsWithCount({ where, order: { id: 'ASC' }, ...range }),
      LINES_PER_PAGE,
    );
    return { ...records, ...(await this.fixedState(documentNumber)) };
  }

  async getEquipments(documentNumber: number, page: number): Promise<DocumentEquipmentsPage> {
    const records = await storedRecords(
      page,
      async ({ skip, take }) => {
        const [rows, count] = await this.dbSource.getEquipmentsWithCount(documentNumber, skip, take);
        return [this.equipmentSerializer.mapFromEntities(rows), count];
      },
      LINES_PER_PAGE,
    );
    return { ...records, ...(await this.fixedState(documentNumber)) };
  }

  async saveEquipments(
    documentNumber: number,
    equipments: readonly Equipment[],
    replace: boolean,
  ): Promise<void> {
    await this.equipmentsDbSource.saveEquipments(this.equipmentSerializer.mapToEntities(equipments));
    const ids = equipments.map(({ id }) => id);
    await this.dbSource.saveEquipmentLinks(documentNumber, ids, replace);
  }

  private async fixedState(
    documentNumber: number,
  ): Promise<Omit<DocumentEquipmentsPage, 'records' | 'totalCount' | 'totalPages'>> {
    const document = await this.dbSource.getDocument(documentNumber);
    return {
      documentState: document?.state,
      policies: { create: false, create_and_update_document: false },
    };
  }
}
