import { Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type {
  DocumentType,
  DocumentWarehouse,
  MaterialAssetsDocument,
} from '@app/models/material-assets-document';
import type { PagedRecords } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { TreePage } from '@app/models/tree-page';
import type { Outcome } from '@kit/http/outcome';
import { MAKES_RECORD } from './change-options';
import { type DocumentReference, DocumentsApiSourceBase } from './documents.api-source.base';

/** The inventory documents of a ticket, and what the forms of every document offer to choose from. */
@Injectable({ providedIn: 'root' })
export class DocumentsApiSource extends DocumentsApiSourceBase {
  documentPath({ issueSequentialId, documentSequentialId }: DocumentReference): string {
    return `issues/${issueSequentialId}/material_assets/documents/${documentSequentialId}`;
  }

  getDocuments(
    { page, doc_type }: { page: number; doc_type?: DocumentType },
    ticket: number,
  ): Promise<BodyOrNothing<PagedRecords<MaterialAssetsDocument>>> {
    return this.reader.get(`issues/${ticket}/material_assets/documents`, {
      page,
      doc_type: doc_type || undefined,
    });
  }

  createDocument(document: object, ticket: number): Promise<Outcome<MaterialAssetsDocument>> {
    return this.httpClientService.post(
      `issues/${ticket}/material_assets/documents`,
      { document },
      MAKES_RECORD,
    );
  }

  getWarehousesCollection(
    page: number,
    search?: string,
  ): Promise<BodyOrNothing<{ records: DocumentWarehouse[]; totalPages: number }>> {
    return this.reader.get('collections/issues/material_assets/new_document/warehouses', {
      page,
      search_string: search || undefined,
    });
  }

  getNomenclatureItemRemainders<T = ServerRecord>(
    warehouse: number,
    nomenclatureItemId: number,
  ): Promise<BodyOrNothing<T>> {
    return this.reader.get(`warehouses/${warehouse}/remainders`, {
      nomenclature_item_id: nomenclatureItemId,
    });
  }

  getNomenclatureGroupedItems(params: object): Promise<BodyOrNothing<TreePage>> {
    return this.reader.get('collections/issues/material_assets/grouped_items', params);
  }

  getNewEquipmentCollection(params: object): Promise<BodyOrNothing<TreePage>> {
    return this.reader.get('collections/issues/material_assets/documents/equipments', params);
  }
}
