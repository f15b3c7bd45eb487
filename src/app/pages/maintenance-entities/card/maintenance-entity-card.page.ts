import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type { SaveParameterChange } from '@app/components/custom-parameters/save-parameter-change';
import { CardBodyDirective } from '@app/components/record-card/card-body.directive';
import { CardFrameComponent } from '@app/components/record-card/card-frame.component';
import type { RecordLink, FooterLink } from '@app/components/record-card/record-link';
import { planLink } from '@app/components/record-card/plan-link';
import { reloadWhenOutdated } from '@app/components/record-card/reload-when-outdated';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { MaintenanceEntity } from '@app/models/maintenance-entity';
import { ContactCard24IconComponent } from '@kit/icons/contact-card-24-icon.component';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { RequestOutline24IconComponent } from '@kit/icons/request-outline-24-icon.component';
import { LibContentToggleComponent } from '@kit/presenters/lib-content-toggle.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EditMaintenanceEntityService } from './edit-maintenance-entity.service';
import { MaintenanceEntityCardViewModel } from './maintenance-entity-card.view-model';
import { MaintenanceEntityInfoSlideComponent } from './maintenance-entity-info-slide.component';

/** The card of a service aim. */
@Component({
  selector: 'maintenance-entity-card-page',
  imports: [
    CardBodyDirective,
    CardFrameComponent,
    CardSlideComponent,
    CardSliderComponent,
    CustomParametersListComponent,
    LibContentToggleComponent,
    MaintenanceEntityInfoSlideComponent,
    RichTextComponent,
    TranslatePipe,
  ],
  providers: [EditMaintenanceEntityService, MaintenanceEntityCardViewModel],
  hostDirectives: [SideMenuDirective],
  templateUrl: './maintenance-entity-card.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaintenanceEntityCardPage {
  protected readonly edit = inject(EditMaintenanceEntityService);
  protected readonly vm = inject(MaintenanceEntityCardViewModel);

  protected readonly links = computed(() => {
    const aim = this.vm.maintenanceEntity();
    return aim ? linksFrom(aim) : [];
  });
  protected readonly files = computed((): RecordLink | undefined => {
    const aim = this.vm.maintenanceEntity();
    if (!aim?.can_show_attachments) return undefined;
    return {
      label: 'pages.maintenance-entity-card.attachments',
      path: ['/maintenance_entities', aim.sequential_id, 'attachments'],
      count: aim.attachments_count,
    };
  });
  protected readonly plan = computed(() => {
    const aim = this.vm.maintenanceEntity();
    if (!aim?.can_show_plan) return undefined;
    const owner = { ...aim, isPlanPresent: aim.is_plan_present };
    return planLink(['/maintenance_entities', aim.sequential_id], 'maintenance_entity', owner);
  });
  protected readonly saveParameter: SaveParameterChange = (change, opened) =>
    this.vm.handleUpdateCustomParameter(change, opened);

  constructor() {
    reloadWhenOutdated(this.vm.shown, 'outdated:maintenance_entity_card');
  }
}

/** Contacts and tickets are found by the aim's number, equipment by its internal `id`. */
function linksFrom(aim: MaintenanceEntity): FooterLink[] {
  const { id, sequential_id: number } = aim;
  const equipmentFormParams = JSON.stringify({
    companyId: aim.company?.sequentialId,
    maintenanceEntityId: number,
    canCreateEquipment: aim.can_create_equipment,
  });
  return [
    {
      label: 'pages.clients.tabs.contacts',
      icon: ContactCard24IconComponent,
      path: ['/maintenance_entities', number, 'contacts'],
      count: aim.contacts_count,
      isHidden: !aim.can_show_contacts,
    },
    {
      label: 'pages.maintenance-entity-card.issues.title',
      icon: RequestOutline24IconComponent,
      path: ['/maintenance_entities', number, 'issues'],
      queryParams: { maintenanceEntityId: id },
      count: aim.issues_count,
      isHidden: !aim.can_show_issues,
    },
    {
      label: 'components.sidebar-menu.equipments',
      icon: EquipmentOutline24IconComponent,
      path: ['/maintenance_entities', id, 'equipments', { equipmentFormParams }],
      count: aim.equipments_count,
      isHidden: !aim.can_show_equipments,
    },
  ];
}
