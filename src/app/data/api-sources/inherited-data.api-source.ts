import { inject, Injectable } from '@angular/core';
import type { TreePage } from '@app/data/models/tree-page';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

/** The tree of places at which equipment can stand. */
@Injectable({ providedIn: 'root' })
export class InheritedDataApiSource {
  private readonly requestService = inject(RequestService);

  getCollection(params: object): Promise<BodyOrNothing<TreePage>> {
    return this.requestService.get('collections/equipments/inherited_data', params);
  }
}
