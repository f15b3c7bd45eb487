import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { IssueEquipment } from '@app/models/issue';

@Injectable({ providedIn: 'root' })
export class IssueEquipmentsApiSource {
  private readonly requestService = inject(RequestService);

  getEquipments(ticket: number): Promise<BodyOrNothing<IssueEquipment[]>> {
    return this.requestService.get(`issues/${ticket}/equipments`);
  }
}
