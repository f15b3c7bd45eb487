import { inject, Injectable } from '@angular/core';
import { knownRows } from '@app/core/lists/known-rows';
import { ListSearch } from '@app/core/lists/list-search';
import { PagedList } from '@app/core/lists/paged-list';
import { WarehousesRepository } from '@app/data/repositories/warehouses.repository';
import type { Warehouse } from '@app/models/warehouse';

@Injectable()
export class WarehousesViewModel {
  private readonly repository = inject(WarehousesRepository);

  private readonly listSearch: ListSearch = new ListSearch(() => this.list);
  readonly search = this.listSearch.find;
  readonly list = new PagedList<Warehouse>(
    async (page) =>
      knownRows(await this.repository.getWarehouses({ page, search_string: this.listSearch.text() })),
    { kind: 'warehouse', by: this.listSearch.text },
  );
}
