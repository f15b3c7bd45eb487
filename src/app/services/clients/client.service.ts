import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { TreePage } from '@app/models/tree-page';

/** The collections from which pickers offer clients, equipment kinds and the like. */
@Injectable({ providedIn: 'root' })
export class ClientService {
  private readonly requestService = inject(RequestService);

  getCollection<T = TreePage>(url: string, params: object = {}): Promise<BodyOrNothing<T>> {
    return this.requestService.get(url, params);
  }
}
