import { inject, Injectable } from '@angular/core';
import type { ServerRecord } from '@app/data/models/reference';
import type { TreePage } from '@app/data/models/tree-page';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

/** The equipment that a new ticket may name. */
@Injectable({ providedIn: 'root' })
export class EquipmentsCollectionApiSource {
  private readonly requestService = inject(RequestService);

  getCollection<T = ServerRecord>(params: object): Promise<BodyOrNothing<TreePage<T>>> {
    return this.requestService.get('collections/issues/create_forms/equipments', params);
  }
}
