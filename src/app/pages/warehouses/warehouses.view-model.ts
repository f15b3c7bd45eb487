import { inject, Injectable, signal } from '@angular/core';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { WarehousesRepository } from '@app/data/repositories/warehouses.repository';
import type { Warehouse } from '@app/models/warehouse';

@Injectable()
export class WarehousesViewModel {
  private readonly networkService = inject(NetworkService);
  private readonly repository = inject(WarehousesRepository);

  private readonly searchString = signal('');
  readonly list = new PagedList<Warehouse>(
    async (page) =>
      knownRows(await this.repository.getWarehouses({ page, search_string: this.searchString() })),
    { kind: 'warehouse' },
  );

  /** Only the server can search; an empty text ends the search, which is possible offline too. */
  async search(text: string): Promise<void> {
    const wanted = text.trim() ? text : '';
    if (wanted && !this.networkService.hasConnection(true)) return;
    this.searchString.set(wanted);
    await this.list.reload();
  }
}
