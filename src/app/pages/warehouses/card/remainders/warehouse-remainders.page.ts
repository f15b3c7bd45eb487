import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { WarehousesRepository } from '@app/data/repositories/warehouses.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { RemainderItem } from '@app/models/warehouse';
import { WarehouseRemainderItemCardComponent } from './warehouse-remainder-item-card.component';

/** The goods in a warehouse. */
@Component({
  selector: 'app-warehouse-remainders-page',
  imports: [ListFrameComponent, ListRowDirective, WarehouseRemainderItemCardComponent],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      title="pages.warehouse-remainders.title"
      emptyText="pages.warehouse-remainders.no-items"
      rowTestId="remainder"
      [list]="list"
      [rowsOpen]="false"
    >
      <ng-template let-item [listRow]="list"><app-warehouse-remainder-item-card [item]="item" /></ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehouseRemaindersPage {
  private readonly repository = inject(WarehousesRepository);
  private readonly warehouseNumber = injectRouteNumber();

  protected readonly list = new PagedList<RemainderItem>(async (page) =>
    knownRows(await this.repository.getRemainderItems(this.warehouseNumber, page), async () => {
      const warehouse = await this.repository.getWarehouse(this.warehouseNumber);
      return warehouse?.remaindersCount;
    }),
  );

  constructor() {
    void this.list.reload();
  }
}
