import { inject } from '@angular/core';
import type { Equipment } from '@app/models/equipment';
import type {
  EquipmentCompanyAction,
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import type { PagedRecords } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import { HttpClientService } from '@kit/http/http-client.service';
import type { HttpClientResult } from '@kit/http/http-client-result';

export interface DocumentReference {
  documentSequentialId: number;
  issueSequentialId?: number;
}

/** What can be done with one inventory document, whether it belongs to a ticket or to the account. */
export abstract class DocumentsApiSourceBase {
  protected readonly httpClientService = inject(HttpClientService);

  abstract documentPath(reference: DocumentReference): string;

  getDocument(reference: DocumentReference): Promise<HttpClientResult<MaterialAssetsDocument>> {
    return this.httpClientService.get(this.documentPath(reference));
  }

  changeDocumentEquipmentCompanyAction<T = ServerRecord>(
    reference: DocumentReference,
    action: EquipmentCompanyAction | null,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.patch(this.documentPath(reference), {
      material_assets_document: { equipment_company_action: action },
    });
  }

  getDocumentStates<T = ServerRecord>(reference: DocumentReference): Promise<HttpClientResult<T>> {
    return this.httpClientService.get(`${this.documentPath(reference)}/states`);
  }

  updateDocumentState<T = ServerRecord>(
    reference: DocumentReference,
    transition: string,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.patch(`${this.documentPath(reference)}/states`, {
      material_assets_document: { state_transition: transition },
    });
  }

  getDocumentItems(
    reference: DocumentReference,
    page: number,
  ): Promise<HttpClientResult<PagedRecords<MaterialAssetsDocumentItem>>> {
    return this.httpClientService.get(`${this.documentPath(reference)}/items`, { page });
  }

  createDocumentItem<T = ServerRecord>(
    reference: DocumentReference,
    item: object,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.post(
      `${this.documentPath(reference)}/items`,
      { material_assets_document_item: item },
      { context: { makesNew: true } },
    );
  }

  updateDocumentItem<T = ServerRecord>(
    reference: DocumentReference,
    itemId: number,
    item: object,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.patch(`${this.documentPath(reference)}/items/${itemId}`, {
      material_assets_document_item: item,
    });
  }

  deleteDocumentItem<T = ServerRecord>(
    reference: DocumentReference,
    itemId: number,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.delete(`${this.documentPath(reference)}/items/${itemId}`);
  }

  getItemRelatedAttributes<T = ServerRecord>(
    reference: DocumentReference,
    itemId: number,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.get(
      `${this.documentPath(reference)}/items/${itemId}/related_form_attributes`,
    );
  }

  getDocumentEquipments(
    reference: DocumentReference,
    page: number,
  ): Promise<HttpClientResult<PagedRecords<Equipment>>> {
    return this.httpClientService.get(`${this.documentPath(reference)}/equipments`, { page });
  }

  createDocumentEquipment<T = ServerRecord>(
    reference: DocumentReference,
    equipmentId: number,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.post(`${this.documentPath(reference)}/equipments`, {
      material_assets_document_equipment_item: { equipment_id: equipmentId },
    });
  }

  deleteDocumentEquipment<T = ServerRecord>(
    reference: DocumentReference,
    itemId: number,
  ): Promise<HttpClientResult<T>> {
    return this.httpClientService.delete(`${this.documentPath(reference)}/equipments/${itemId}`);
  }
}
