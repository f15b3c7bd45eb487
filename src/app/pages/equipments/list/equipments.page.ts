import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EquipmentsListItemCardComponent } from '@app/components/equipments-list-item-card/equipments-list-item-card.component';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { recordNumber } from '@app/core/shared/record-number';
import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import { ModalPages } from '@app/core/ui/modal-pages';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { ListFiltersButtonComponent } from '@app/modals/list-filters/list-filters-button.component';
import type { Equipment } from '@app/models/equipment';
import { IonFab } from '@ionic/angular/ion-fab';
import { NavController } from '@ionic/angular/nav-controller';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EquipmentsListViewModel } from './equipments-list.view-model';

/** Passed on by the owner's card. The numbers are those that people see. */
interface EquipmentFormParams {
  companyId?: unknown;
  maintenanceEntityId?: unknown;
  canCreateEquipment?: boolean;
}

/** The equipment of the account, or of a company, service aim or contract. */
@Component({
  selector: 'app-equipments-page',
  imports: [
    Add24IconComponent,
    EquipmentsListItemCardComponent,
    FabButtonComponent,
    IonFab,
    ListFiltersButtonComponent,
    ListFrameComponent,
    ListRowDirective,
    TranslatePipe,
  ],
  providers: [EquipmentsListViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      isPlainWhenEmpty
      title="pages.equipments.title"
      rowTestId="equipment"
      notFoundText="pages.equipments.no-items-found"
      [emptyText]="emptyText()"
      [emptyIcon]="EmptyIcon"
      [list]="vm.list"
      [rowsOpen]="false"
      [search]="vm.search"
    >
      <ng-template #buttons>
        <app-list-filters-button [vm]="vm" (filtered)="frame().scrollToTop()" />
      </ng-template>
      <ng-template #above>
        @if (canCreateEquipment()) {
          <ion-fab slot="fixed" vertical="bottom" horizontal="end">
            <app-fab-button data-testid="create-equipment" (click)="createEquipment()">
              <add-24-icon width="24" height="24" />
              {{ 'button.create' | translate }}
            </app-fab-button>
          </ion-fab>
        }
      </ng-template>
      <ng-template let-equipment [listRow]="vm.list">
        <app-equipments-list-item-card compact [equipment]="equipment" />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentsPage {
  private readonly modalPages = inject(ModalPages);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  protected readonly vm = inject(EquipmentsListViewModel);

  protected readonly EmptyIcon = EquipmentsIconComponent;
  protected readonly frame = viewChild.required<ListFrameComponent<Equipment>>(ListFrameComponent);
  private readonly user = toSignal(inject(CurrentUserProvider).user$);
  private readonly formParams =
    safeJsonParse<EquipmentFormParams | null>(
      inject(ActivatedRoute).snapshot.paramMap.get('equipmentFormParams'),
    ) ?? {};

  protected readonly emptyText = computed(
    () => `pages.equipments.${this.vm.isNarrowed() ? 'no-items-found' : 'no-items-in-account'}`,
  );
  protected readonly canCreateEquipment = computed(
    () => (this.formParams.canCreateEquipment ?? true) && !!this.user()?.can_create_equipments,
  );

  constructor() {
    void this.vm.list.reload();
  }

  protected async createEquipment(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { NewEquipmentPage } = await import('@app/modals/equipments-new/new-equipment.page');
    const { companyId, maintenanceEntityId } = this.formParams;
    const created = await this.modalPages.open<Equipment>(NewEquipmentPage, {
      companyId: recordNumber(companyId),
      maintenanceEntityId: recordNumber(maintenanceEntityId),
    });
    if (created) await this.navController.navigateForward(['/equipments', created.sequentialId]);
  }
}
