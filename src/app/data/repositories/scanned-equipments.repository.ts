import { inject, Injectable } from '@angular/core';
import { QrScannerEquipmentsApiSource } from '@app/data/api-sources/qr-scanner-equipments.api-source';
import type { Equipment } from '@app/models/equipment';
import { type PagedCollection } from '@app/models/paged';

/** Finds equipment by a scanned text. The phone's copy can't be searched. */
@Injectable({ providedIn: 'root' })
export class ScannedEquipmentsRepository {
  private readonly apiSource = inject(QrScannerEquipmentsApiSource);

  /** The answer doesn't count its rows and only says whether more follow. */
  async find(text: string, page: number): Promise<PagedCollection<Equipment> | undefined> {
    const answer = await this.apiSource.getEquipments({ page, search_string: text });
    if (!Array.isArray(answer)) return undefined;
    const [collection, isLastPage] = answer;
    return { collection, totalCount: 0, totalPages: isLastPage ? page : page + 1 };
  }
}
