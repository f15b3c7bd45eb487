import { Injectable } from '@angular/core';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import type { PagedRecords } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { type DocumentReference, DocumentsApiSourceBase } from './documents.api-source.base';

/** The inventory documents of the whole account. */
@Injectable({ providedIn: 'root' })
export class MaterialAssetsDocumentsApiSource extends DocumentsApiSourceBase {
  documentPath({ documentSequentialId }: DocumentReference): string {
    return `material_assets/documents/${documentSequentialId}`;
  }

  getDocuments(
    params: object,
  ): Promise<HttpClientResult<PagedRecords<MaterialAssetsDocument> & { policies?: { create?: boolean } }>> {
    return this.httpClientService.get('material_assets/documents', params);
  }

  createDocument<T = ServerRecord>(document: object): Promise<HttpClientResult<T>> {
    return this.httpClientService.post(
      'material_assets/documents',
      { document },
      { context: { makesNew: true } },
    );
  }
}
