import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EquipmentsListItemCardComponent } from '@app/components/equipments-list-item-card/equipments-list-item-card.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { AlertService } from '@app/core/ui/alert.service';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { ScannedEquipmentPicker } from '@app/modals/equipments-search/scanned-equipment.picker';
import { CreateIssueUseCase } from '@app/modals/issues/create-form/create-issue.use-case';
import type { Equipment } from '@app/models/equipment';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { NavController } from '@ionic/angular/nav-controller';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { QrScannerEquipmentsViewModel } from './qr-scanner-equipments.view-model';

/** The equipment that a scanned tag may mean. A new ticket can be made for each item. */
@Component({
  selector: 'app-qr-scanner-equipments-page',
  imports: [
    Add24IconComponent,
    EquipmentsListItemCardComponent,
    LibSimpleButtonComponent,
    ListFrameComponent,
    ListRowDirective,
    TranslatePipe,
  ],
  providers: [QrScannerEquipmentsViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      title="pages.scanner.equipments.title"
      emptyText="pages.equipments.no-items-found"
      rowTestId="equipment"
      [emptyIcon]="EmptyIcon"
      [list]="vm.list"
      [rowsOpen]="false"
    >
      <ng-template let-equipment [listRow]="vm.list">
        <app-equipments-list-item-card compact [equipment]="equipment">
          @if (canCreate(equipment)) {
            <lib-simple-button
              class="outline"
              data-testid="new-issue"
              (click)="createIssue($event, equipment)"
            >
              <add-24-icon width="24" height="24" />
              {{ 'pages.scanner.equipments.new-issue' | translate }}
            </lib-simple-button>
          }
        </app-equipments-list-item-card>
      </ng-template>
    </app-list-frame>
  `,
  styles: `
    lib-simple-button {
      margin-top: 10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrScannerEquipmentsPage {
  private readonly alertService = inject(AlertService);
  private readonly createIssueUseCase = inject(CreateIssueUseCase);
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);
  private readonly scannedEquipmentPicker = inject(ScannedEquipmentPicker);
  protected readonly vm = inject(QrScannerEquipmentsViewModel);

  protected readonly EmptyIcon = EquipmentsIconComponent;

  constructor() {
    void this.vm.list.reload();
  }

  protected canCreate({ canCreateIssue }: Equipment): boolean {
    return canCreateIssue !== false && this.permissionsService.hasPermission('create');
  }

  /** Stopped, since a tap on the card opens the item. */
  protected async createIssue(tap: Event, equipment: Equipment): Promise<void> {
    tap.stopPropagation();
    const reason = this.scannedEquipmentPicker.reasonAgainst(equipment);
    if (reason) return this.alertService.showDefaultError(reason);
    const issue = await this.createIssueUseCase.execute({ equipmentId: equipment.id });
    if (issue) await this.navController.navigateForward(['/issues', issue.sequential_id]);
  }
}
