import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { ServerRecord } from '@app/models/reference';

@Injectable({ providedIn: 'root' })
export class StructurePlansApiSource {
  private readonly requestService = inject(RequestService);

  getStructurePlan<T = ServerRecord>(ownerId: number, ownerType: string): Promise<BodyOrNothing<T>> {
    return this.requestService.get('structure_plans', { owner_id: ownerId, owner_type: ownerType });
  }
}
