import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CategoryDotComponent } from '@app/components/category-dot/category-dot.component';
import { ScheduleInfoMessageComponent } from '@app/components/schedule-info-message/schedule-info-message.component';
import { ModalPages } from '@app/core/ui/modal-pages';
import { LinkToDirective } from '@app/directives/link-to.directive';
import type { MaintenanceEntity, MaintenanceEntitySchedule } from '@app/models/maintenance-entity';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EditMaintenanceEntityService } from './edit-maintenance-entity.service';

/** The client, address, opening hours and responsible people of a service aim. */
@Component({
  selector: 'app-maintenance-entity-info-slide',
  imports: [
    CategoryDotComponent,
    ClientsIconComponent,
    LibAddressComponent,
    LibSelectFieldComponent,
    LibFactComponent,
    LibUserWithGroupComponent,
    PlaceIconComponent,
    ScheduleInfoMessageComponent,
    TranslatePipe,
    LinkToDirective,
  ],
  templateUrl: './maintenance-entity-info-slide.component.html',
  styleUrl: './maintenance-entity-info-slide.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaintenanceEntityInfoSlideComponent {
  private readonly modalPages = inject(ModalPages);
  protected readonly edit = inject(EditMaintenanceEntityService);

  readonly maintenanceEntity = input.required<MaintenanceEntity>();

  protected readonly InfoIcon = InfoCircleIconComponent;
  protected readonly PenIcon = PenOutline24IconComponent;

  protected async showSchedule(schedule: MaintenanceEntitySchedule): Promise<void> {
    const { ScheduleCardModalComponent } = await import('./schedule-card-modal.component');
    await this.modalPages.show(ScheduleCardModalComponent, { schedule });
  }
}
