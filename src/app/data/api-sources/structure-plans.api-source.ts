import { inject, Injectable } from '@angular/core';
import type { ServerRecord } from '@app/data/models/reference';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

@Injectable({ providedIn: 'root' })
export class StructurePlansApiSource {
  private readonly requestService = inject(RequestService);

  getStructurePlan<T = ServerRecord>(ownerId: number, ownerType: string): Promise<BodyOrNothing<T>> {
    return this.requestService.get('structure_plans', { owner_id: ownerId, owner_type: ownerType });
  }
}
