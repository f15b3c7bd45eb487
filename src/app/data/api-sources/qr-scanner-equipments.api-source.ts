import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Equipment } from '@app/models/equipment';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

/** Equipment found by a scanned code. */
@Injectable({ providedIn: 'root' })
export class QrScannerEquipmentsApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);

  /** @param equipmentId the internal `id`. */
  getEquipmentSelfAndAncestorIds(equipmentId: number): Promise<BodyOrNothing<number[]>> {
    return this.requestService.get(`qr_scanner/equipments/${equipmentId}`);
  }

  getEquipmentByQrToken(token: string): Promise<HttpClientResult<Equipment>> {
    return this.httpClientService.get(`qr_scanner/qr_tags/equipments/${encodeURIComponent(token)}`);
  }

  getEquipments(params: object): Promise<HttpClientResult<[equipments: Equipment[], isLastPage: boolean]>> {
    return this.httpClientService.get('qr_scanner/equipments', params);
  }
}
