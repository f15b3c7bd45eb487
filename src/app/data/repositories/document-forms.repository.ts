import { inject, Injectable } from '@angular/core';
import { DocumentsApiSource } from '@app/data/api-sources/documents.api-source';
import type { TreePage } from '@app/models/tree-page';
import { bodyOf } from './server-or-local';

/** What the server offers for an inventory document, level by level. Only it knows that, so nothing is kept here. */
@Injectable({ providedIn: 'root' })
export class DocumentFormsRepository {
  private readonly apiSource = inject(DocumentsApiSource);

  /** Also for goods that a ticket writes off. */
  getGoods(params: object): Promise<TreePage | undefined> {
    return bodyOf(this.apiSource.getNomenclatureGroupedItems(params));
  }

  getEquipment(documentNumber: number, params: object): Promise<TreePage | undefined> {
    return bodyOf(
      this.apiSource.getNewEquipmentCollection({
        ...params,
        document_id: documentNumber,
        only_with_descendants: 'true',
      }),
    );
  }
}
