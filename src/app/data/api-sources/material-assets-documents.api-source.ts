import { Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import type { PagedRecords } from '@app/models/paged';
import type { Outcome } from '@kit/http/outcome';
import { MAKES_RECORD } from './change-options';
import { type DocumentReference, DocumentsApiSourceBase } from './documents.api-source.base';

/** The inventory documents of the whole account. */
@Injectable({ providedIn: 'root' })
export class MaterialAssetsDocumentsApiSource extends DocumentsApiSourceBase {
  documentPath({ documentSequentialId }: DocumentReference): string {
    return `material_assets/documents/${documentSequentialId}`;
  }

  getDocuments(
    params: object,
  ): Promise<BodyOrNothing<PagedRecords<MaterialAssetsDocument> & { policies?: { create?: boolean } }>> {
    return this.reader.get('material_assets/documents', params);
  }

  createDocument(document: object): Promise<Outcome<MaterialAssetsDocument>> {
    return this.httpClientService.post('material_assets/documents', { document }, MAKES_RECORD);
  }
}
