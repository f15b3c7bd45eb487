import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { CategoryDotComponent } from '@app/components/category-dot/category-dot.component';
import { AgreementNamePresenterComponent } from '@app/components/name-presenters/agreement-name-presenter.component';
import { ScheduleInfoMessageComponent } from '@app/components/schedule-info-message/schedule-info-message.component';
import { LinkToDirective } from '@app/directives/link-to.directive';
import { ClientPickers } from '@app/modals/client/client-pickers';
import type { Issue } from '@app/models/issue';
import { ClientManager } from '@app/services/clients/client-manager';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { NavController } from '@ionic/angular/nav-controller';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { LibEquipmentItemComponent } from '@kit/presenters/lib-equipment-item.component';
import { LibMainInfoFieldRowComponent } from '@kit/presenters/lib-main-info-field-row.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';
import { AddEquipmentUseCase } from './add-equipment.use-case';

/** Whom the ticket serves, under which contract, where, and the equipment it is about. */
@Component({
  selector: 'app-issue-client-slide',
  imports: [
    AgreementNamePresenterComponent,
    AgreementsIconComponent,
    CategoryDotComponent,
    ClientsIconComponent,
    EquipmentsIconComponent,
    LibEquipmentItemComponent,
    LibMainInfoFieldRowComponent,
    LibSimpleButtonComponent,
    MaintenanceEntitiesIconComponent,
    RouterLink,
    ScheduleInfoMessageComponent,
    TranslatePipe,
    LinkToDirective,
  ],
  providers: [AddEquipmentUseCase, ClientManager, ClientPickers],
  templateUrl: './issue-client-slide.component.html',
  styleUrl: './issue-client-slide.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueClientSlideComponent {
  private readonly addEquipmentUseCase = inject(AddEquipmentUseCase);
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);
  private readonly visibilityService = inject(VisibilityService);
  private readonly vm = inject(IssueCardViewModel);

  readonly issue = input.required<Issue>();

  protected readonly isClientVisible = this.visibilityService.visibilityOf('clients_active');
  protected readonly isAgreementVisible = this.visibilityService.visibilityOf('agreements_active');
  protected readonly isMaintenanceEntityVisible = this.visibilityService.visibilityOf(
    'maintenance_entities_active',
  );
  protected readonly isEquipmentVisible = this.visibilityService.visibilityOf('equipments_active');

  /** Names without an arrow stand in line with those that have one. */
  protected readonly isNeedEquipmentPadding = computed(() =>
    this.issue().equipments?.some(({ children }) => children?.length),
  );

  /** An account without equipment keeps what its tickets have, and shows none of it. */
  protected readonly canBindEquipment = computed(
    () =>
      this.permissionsService.hasPermission('update_equipment_binding', this.issue()) &&
      (this.isEquipmentVisible() || !this.issue().equipments?.length),
  );

  protected async changeEquipment(): Promise<void> {
    const issue = await this.vm.issueToEdit();
    if (issue) await this.addEquipmentUseCase.execute(issue);
  }

  protected openEquipmentInfo(sequentialId: number): void {
    void this.navController.navigateForward(`/equipments/${sequentialId}`);
  }
}
