import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { ServerRecord } from '@app/models/reference';
import type { TreePage } from '@app/models/tree-page';

/** The equipment that a new ticket may name. */
@Injectable({ providedIn: 'root' })
export class EquipmentsCollectionApiSource {
  private readonly requestService = inject(RequestService);

  getCollection<T = ServerRecord>(params: object): Promise<BodyOrNothing<TreePage<T>>> {
    return this.requestService.get('collections/issues/create_forms/equipments', params);
  }
}
