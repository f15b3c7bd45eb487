import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { RecordAnswer } from '@app/core/records/record-answer';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Equipment } from '@app/models/equipment';

/** Equipment found by a scanned code. */
@Injectable({ providedIn: 'root' })
export class QrScannerEquipmentsApiSource {
  private readonly requestService = inject(RequestService);
  private readonly reader = inject(ApiReader);

  /** @param equipmentId the internal `id`. */
  getEquipmentSelfAndAncestorIds(equipmentId: number): Promise<BodyOrNothing<number[]>> {
    return this.requestService.get(`qr_scanner/equipments/${equipmentId}`);
  }

  getEquipmentByQrToken(token: string): Promise<RecordAnswer<Equipment>> {
    return this.reader.getRecord(`qr_scanner/qr_tags/equipments/${encodeURIComponent(token)}`);
  }

  getEquipments(params: object): Promise<BodyOrNothing<[equipments: Equipment[], isLastPage: boolean]>> {
    return this.reader.get('qr_scanner/equipments', params);
  }
}
