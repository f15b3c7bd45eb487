import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { ListFiltersButtonComponent } from '@app/modals/list-filters/list-filters-button.component';
import type { MaintenanceEntityListRecord } from '@app/models/maintenance-entity';
import { NavController } from '@ionic/angular/nav-controller';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { MaintenanceEntitiesListItemComponent } from './maintenance-entities-list-item.component';
import { MaintenanceEntitiesViewModel } from './maintenance-entities.view-model';

@Component({
  selector: 'app-maintenance-entities-page',
  imports: [
    ListFiltersButtonComponent,
    ListFrameComponent,
    ListRowDirective,
    MaintenanceEntitiesListItemComponent,
  ],
  providers: [MaintenanceEntitiesViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      isPlainWhenEmpty
      title="pages.maintenance-entities.title"
      rowTestId="maintenance-entity"
      notFoundText="pages.maintenance-entities.no-items-found"
      [emptyText]="emptyText()"
      [emptyIcon]="EmptyIcon"
      [list]="vm.list"
      [search]="vm.search"
      [reload]="reload"
      (opened)="open($event)"
    >
      <ng-template #buttons>
        <app-list-filters-button [vm]="vm" (filtered)="frame().scrollToTop()" />
      </ng-template>
      <ng-template let-maintenanceEntity [listRow]="vm.list">
        <app-maintenance-entities-list-item [maintenanceEntity]="maintenanceEntity" />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaintenanceEntitiesPage {
  private readonly navController = inject(NavController);
  protected readonly vm = inject(MaintenanceEntitiesViewModel);

  protected readonly EmptyIcon = MaintenanceEntitiesIconComponent;
  protected readonly frame =
    viewChild.required<ListFrameComponent<MaintenanceEntityListRecord>>(ListFrameComponent);

  protected readonly emptyText = computed(
    () => `pages.maintenance-entities.${this.vm.isNarrowed() ? 'no-items-found' : 'no-items-in-account'}`,
  );
  protected readonly reload = () => this.vm.reload();

  constructor() {
    void this.vm.list.reload();
  }

  protected open({ sequentialId }: MaintenanceEntityListRecord): void {
    void this.navController.navigateForward(['/maintenance_entities', sequentialId]);
  }
}
