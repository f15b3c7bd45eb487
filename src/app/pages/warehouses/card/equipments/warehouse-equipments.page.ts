import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EquipmentsListItemCardComponent } from '@app/components/equipments-list-item-card/equipments-list-item-card.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { WarehousesRepository } from '@app/data/repositories/warehouses.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Equipment } from '@app/models/equipment';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';

/** The equipment that lies in a warehouse. */
@Component({
  selector: 'app-warehouse-equipments-page',
  imports: [EquipmentsListItemCardComponent, ListFrameComponent, ListRowDirective],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      title="pages.equipments.title"
      emptyText="pages.issue-documents.document-equipments.no-items"
      rowTestId="equipment"
      [emptyIcon]="EmptyIcon"
      [list]="list"
      [rowsOpen]="false"
    >
      <ng-template let-equipment [listRow]="list">
        <app-equipments-list-item-card [equipment]="equipment" />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehouseEquipmentsPage {
  private readonly repository = inject(WarehousesRepository);
  private readonly warehouseNumber = injectRouteNumber();

  protected readonly EmptyIcon = EquipmentsIconComponent;
  protected readonly list = new PagedList<Equipment>(
    async (page) =>
      knownRows(await this.repository.getEquipments(this.warehouseNumber, page), async () => {
        const warehouse = await this.repository.getWarehouse(this.warehouseNumber);
        return warehouse?.equipmentsCount;
      }),
    { kind: 'equipment' },
  );

  constructor() {
    void this.list.reload();
  }
}
