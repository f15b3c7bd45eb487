import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { TreePage } from '@app/models/tree-page';

/** Requests for what the pickers offer: clients, kinds of equipment and so on. */
@Injectable({ providedIn: 'root' })
export class ClientService {
  private readonly requestService = inject(RequestService);

  getCollection<T = TreePage>(url: string, params: object = {}): Promise<BodyOrNothing<T>> {
    return this.requestService.get(url, params);
  }
}
