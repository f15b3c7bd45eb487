import { inject, Injectable } from '@angular/core';
import type { IssueEquipment } from '@app/data/models/issue';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

@Injectable({ providedIn: 'root' })
export class IssueEquipmentsApiSource {
  private readonly requestService = inject(RequestService);

  getEquipments(ticket: number): Promise<BodyOrNothing<IssueEquipment[]>> {
    return this.requestService.get(`issues/${ticket}/equipments`);
  }
}
