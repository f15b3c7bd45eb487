import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { WorkTypeNode } from '@app/models/work-type';

@Injectable({ providedIn: 'root' })
export class WorkTypesApiSource {
  private readonly requestService = inject(RequestService);

  getWorkTypes(params: object): Promise<BodyOrNothing<{ collection: WorkTypeNode[] }>> {
    return this.requestService.get('collections/issues/grouped_work_types', params);
  }
}
