import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { ServerRecord } from '@app/models/reference';

export interface WorkTypeNode {
  id: number;
  name: string;
  type: 'group' | 'type';
  isParent: boolean;
  /** The groups above, only in search results. */
  path?: ServerRecord[];
}

@Injectable({ providedIn: 'root' })
export class WorkTypesApiSource {
  private readonly requestService = inject(RequestService);

  getWorkTypes(params: object): Promise<BodyOrNothing<{ collection: WorkTypeNode[] }>> {
    return this.requestService.get('collections/issues/grouped_work_types', params);
  }
}
