import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardBodyDirective } from '@app/components/record-card/card-body.directive';
import { CardFrameComponent } from '@app/components/record-card/card-frame.component';
import type { FooterLink } from '@app/components/record-card/record-link';
import { reloadWhenOutdated } from '@app/components/record-card/reload-when-outdated';
import { ShownRecord } from '@app/core/records/shown-record';
import { WarehousesRepository } from '@app/data/repositories/warehouses.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { BoxEdit24IconComponent } from '@kit/icons/box-edit-24-icon.component';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { WarehouseCardBodyComponent } from './warehouse-card-body.component';

/** The card of a warehouse, with links to its goods and equipment. */
@Component({
  selector: 'app-warehouse-card-page',
  imports: [CardBodyDirective, CardFrameComponent, WarehouseCardBodyComponent],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-card-frame title="pages.warehouse-card.title" [shown]="warehouse" [links]="links()">
      <ng-template let-warehouse [cardBody]="warehouse">
        <app-warehouse-card-body [warehouse]="warehouse" />
      </ng-template>
    </app-card-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehouseCardPage {
  private readonly repository = inject(WarehousesRepository);

  protected readonly warehouse = new ShownRecord('warehouse', (number) =>
    this.repository.openWarehouse(number),
  );
  protected readonly links = computed((): FooterLink[] => {
    const { sequentialId = 0, policies, remaindersCount, equipmentsCount } = this.warehouse.record() ?? {};
    return [
      {
        label: 'pages.warehouse-remainders.title',
        icon: BoxEdit24IconComponent,
        path: ['/warehouses', sequentialId, 'remainders'],
        count: remaindersCount,
        isHidden: !policies?.show_remainders,
      },
      {
        label: 'pages.equipments.title',
        icon: EquipmentOutline24IconComponent,
        path: ['/warehouses', sequentialId, 'equipments'],
        count: equipmentsCount,
        isHidden: !policies?.show_equipments,
      },
    ];
  });

  constructor() {
    reloadWhenOutdated(this.warehouse);
  }
}
