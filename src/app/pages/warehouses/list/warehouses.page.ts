import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Warehouse } from '@app/models/warehouse';
import { NavController } from '@ionic/angular/nav-controller';
import { StockIconComponent } from '@kit/icons/stock-icon.component';
import { WarehousesListItemCardComponent } from './warehouses-list-item-card.component';
import { WarehousesViewModel } from './warehouses.view-model';

@Component({
  selector: 'app-warehouses-page',
  imports: [ListFrameComponent, ListRowDirective, WarehousesListItemCardComponent],
  providers: [WarehousesViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      isPlainWhenEmpty
      title="pages.warehouses.title"
      emptyText="pages.warehouses.no-items-in-account"
      notFoundText="pages.warehouses.no-items-found"
      rowTestId="warehouse"
      [emptyIcon]="EmptyIcon"
      [list]="vm.list"
      [search]="vm.search"
      (opened)="openWarehouseCard($event)"
    >
      <ng-template let-warehouse [listRow]="vm.list">
        <app-warehouses-list-item-card [warehouse]="warehouse" />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehousesPage {
  private readonly navController = inject(NavController);
  protected readonly vm = inject(WarehousesViewModel);

  protected readonly EmptyIcon = StockIconComponent;

  constructor() {
    void this.vm.list.reload();
  }

  protected openWarehouseCard({ sequentialId }: Warehouse): void {
    void this.navController.navigateForward(['/warehouses', sequentialId]);
  }
}
