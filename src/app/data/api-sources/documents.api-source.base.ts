import { inject } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { Equipment } from '@app/models/equipment';
import type {
  EquipmentCompanyAction,
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import type { PagedRecords } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import { HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD, MAKES_RECORD } from './change-options';

export interface DocumentReference {
  documentSequentialId: number;
  issueSequentialId?: number;
}

/** What can be done with one inventory document, whether it belongs to a ticket or to the account. */
export abstract class DocumentsApiSourceBase {
  protected readonly httpClientService = inject(HttpClientService);
  protected readonly reader = inject(ApiReader);

  abstract documentPath(reference: DocumentReference): string;

  getDocument(reference: DocumentReference): Promise<RecordAnswer<MaterialAssetsDocument>> {
    return this.reader.getRecord(this.documentPath(reference));
  }

  changeDocumentEquipmentCompanyAction(
    reference: DocumentReference,
    action: EquipmentCompanyAction | null,
  ): Promise<Outcome<MaterialAssetsDocument>> {
    const body = { material_assets_document: { equipment_company_action: action } };
    return this.httpClientService.patch(this.documentPath(reference), body, ANSWERS_RECORD);
  }

  getDocumentStates<T = ServerRecord>(reference: DocumentReference): Promise<BodyOrNothing<T>> {
    return this.reader.get(`${this.documentPath(reference)}/states`);
  }

  updateDocumentState(
    reference: DocumentReference,
    transition: string,
  ): Promise<Outcome<MaterialAssetsDocument>> {
    const body = { material_assets_document: { state_transition: transition } };
    return this.httpClientService.patch(`${this.documentPath(reference)}/states`, body, ANSWERS_RECORD);
  }

  getDocumentItems(
    reference: DocumentReference,
    page: number,
  ): Promise<BodyOrNothing<PagedRecords<MaterialAssetsDocumentItem>>> {
    return this.reader.get(`${this.documentPath(reference)}/items`, { page });
  }

  createDocumentItem(
    reference: DocumentReference,
    item: object,
  ): Promise<Outcome<MaterialAssetsDocumentItem>> {
    const body = { material_assets_document_item: item };
    return this.httpClientService.post(`${this.documentPath(reference)}/items`, body, MAKES_RECORD);
  }

  updateDocumentItem(
    reference: DocumentReference,
    itemId: number,
    item: object,
  ): Promise<Outcome<MaterialAssetsDocumentItem>> {
    const body = { material_assets_document_item: item };
    return this.httpClientService.patch(
      `${this.documentPath(reference)}/items/${itemId}`,
      body,
      ANSWERS_RECORD,
    );
  }

  deleteDocumentItem(reference: DocumentReference, itemId: number): Promise<Outcome> {
    return this.httpClientService.delete(`${this.documentPath(reference)}/items/${itemId}`);
  }

  getItemRelatedAttributes<T = ServerRecord>(
    reference: DocumentReference,
    itemId: number,
  ): Promise<BodyOrNothing<T>> {
    return this.reader.get(`${this.documentPath(reference)}/items/${itemId}/related_form_attributes`);
  }

  getDocumentEquipments(
    reference: DocumentReference,
    page: number,
  ): Promise<BodyOrNothing<PagedRecords<Equipment>>> {
    return this.reader.get(`${this.documentPath(reference)}/equipments`, { page });
  }

  createDocumentEquipment(reference: DocumentReference, equipmentId: number): Promise<Outcome<Equipment>> {
    const body = { material_assets_document_equipment_item: { equipment_id: equipmentId } };
    return this.httpClientService.post(`${this.documentPath(reference)}/equipments`, body, ANSWERS_RECORD);
  }

  deleteDocumentEquipment(reference: DocumentReference, itemId: number): Promise<Outcome> {
    return this.httpClientService.delete(`${this.documentPath(reference)}/equipments/${itemId}`);
  }
}
