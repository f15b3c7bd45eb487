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

/** The client, contract, service aim and equipment of a ticket. */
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

  /** Items without an arrow get its room, so that all names begin at the same place. */
  protected readonly isNeedEquipmentPadding = computed(() =>
    this.issue().equipments?.some(({ children }) => children?.length),
  );

  /** False in accounts without equipment. Their tickets keep what they have, but don't show it. */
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
