import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import { DocumentsApiSource } from '@app/data/api-sources/documents.api-source';
import type { TreePage } from '@app/models/tree-page';

/** What the forms of inventory documents offer to choose from. Only the server knows it, so nothing is stored. */
@Injectable({ providedIn: 'root' })
export class DocumentFormsRepository {
  private readonly apiSource = inject(DocumentsApiSource);

  /** Also the goods that a ticket can write off. */
  getGoods(params: object): Promise<BodyOrNothing<TreePage>> {
    return this.apiSource.getNomenclatureGroupedItems(params);
  }

  getEquipment(documentNumber: number, params: object): Promise<BodyOrNothing<TreePage>> {
    return this.apiSource.getNewEquipmentCollection({
      ...params,
      document_id: documentNumber,
      only_with_descendants: 'true',
    });
  }
}
