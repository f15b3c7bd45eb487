import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import { ScannedEquipmentsRepository } from '@app/data/repositories/scanned-equipments.repository';
import type { Equipment } from '@app/models/equipment';

const MIN_SEARCH_LENGTH = 2;

/** Shows the item to which a code links, or searches for the scanned text. */
@Injectable()
export class QrScannerEquipmentsViewModel {
  private readonly networkService = inject(NetworkService);
  private readonly repository = inject(ScannedEquipmentsRepository);

  private readonly parameters = inject(ActivatedRoute).snapshot.paramMap;
  private readonly searchString = this.parameters.get('searchString') ?? '';
  private readonly equipment = safeJsonParse<Equipment | null>(this.parameters.get('equipment'));

  readonly list = new PagedList<Equipment>((page) => this.load(page), { kind: 'equipment' });

  private async load(page: number): Promise<ListAnswer<Equipment>> {
    // The list may have a newer version of the item than the address.
    if (this.equipment?.id) return [this.list.items().at(0) ?? this.equipment];
    if (this.searchString.length < MIN_SEARCH_LENGTH) return [];
    return this.networkService.hasConnection(true)
      ? this.repository.find(this.searchString, page)
      : undefined;
  }
}
