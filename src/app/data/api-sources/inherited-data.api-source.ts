import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { TreePage } from '@app/models/tree-page';

/** The tree of places at which equipment can stand. */
@Injectable({ providedIn: 'root' })
export class InheritedDataApiSource {
  private readonly requestService = inject(RequestService);

  getCollection(params: object): Promise<BodyOrNothing<TreePage>> {
    return this.requestService.get('collections/equipments/inherited_data', params);
  }
}
