import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { ClientInfoComponent } from '@app/components/client-info/client-info.component';
import { CardBodyDirective } from '@app/components/record-card/card-body.directive';
import { CardFrameComponent } from '@app/components/record-card/card-frame.component';
import type { FooterLink } from '@app/components/record-card/record-link';
import { planLink } from '@app/components/record-card/plan-link';
import { RecordParametersComponent } from '@app/components/record-card/record-parameters.component';
import { reloadWhenOutdated } from '@app/components/record-card/reload-when-outdated';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { ShownRecord } from '@app/core/records/shown-record';
import { CompaniesRepository } from '@app/data/repositories/companies.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Company } from '@app/models/company';
import { ContactCard24IconComponent } from '@kit/icons/contact-card-24-icon.component';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { ObjectOutline24IconComponent } from '@kit/icons/object-outline-24-icon.component';
import { RequestOutline24IconComponent } from '@kit/icons/request-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { OwnColorDirective } from '@kit/people/own-color.directive';
import { TranslatePipe } from '@ngx-translate/core';

/** The card of a client company. */
@Component({
  selector: 'app-company-card-page',
  imports: [
    CardBodyDirective,
    CardFrameComponent,
    CardSlideComponent,
    CardSliderComponent,
    ClientInfoComponent,
    LibBadgeComponent,
    OwnColorDirective,
    RecordParametersComponent,
    RichTextComponent,
    TranslatePipe,
  ],
  hostDirectives: [SideMenuDirective],
  templateUrl: './company-card.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompanyCardPage {
  private readonly companiesRepository = inject(CompaniesRepository);

  protected readonly company = new ShownRecord('company', (number) =>
    this.companiesRepository.openCompany(number),
  );
  protected readonly links = computed(() => {
    const company = this.company.record();
    return company ? linksFrom(company) : [];
  });
  protected readonly files = computed(() => {
    const company = this.company.record();
    return company?.canShowAttachments
      ? {
          label: 'pages.clients.company-card.attachments',
          path: ['/companies', company.sequentialId, 'attachments'],
          count: company.attachmentsCount,
        }
      : undefined;
  });
  protected readonly plan = computed(() => {
    const company = this.company.record();
    return company?.canShowPlan
      ? planLink(['/companies', company.sequentialId], 'company', company)
      : undefined;
  });

  constructor() {
    reloadWhenOutdated(this.company);
  }
}

/** Tickets and contacts are found by the company's number, equipment and service aims by its internal `id`. */
function linksFrom(company: Company): FooterLink[] {
  const { id, sequentialId, canCreateEquipment } = company;
  const equipmentFormParams = JSON.stringify({ companyId: sequentialId, canCreateEquipment });
  return [
    {
      label: 'pages.clients.company-card.issues.title',
      icon: RequestOutline24IconComponent,
      path: ['/companies', sequentialId, 'issues'],
      count: company.issuesCount,
      isHidden: !company.canShowIssues,
    },
    {
      label: 'pages.clients.tabs.contacts',
      icon: ContactCard24IconComponent,
      path: ['/companies', sequentialId, 'contacts'],
      count: company.contactsCount,
      isHidden: !company.canShowContacts,
    },
    {
      label: 'components.sidebar-menu.maintenance-entities',
      icon: ObjectOutline24IconComponent,
      path: ['/maintenance_entities', { recordType: 'company', resourceId: id }],
      count: company.maintenanceEntitiesCount,
      isHidden: !company.canShowMaintenanceEntities,
    },
    {
      label: 'components.sidebar-menu.equipments',
      icon: EquipmentOutline24IconComponent,
      path: ['/companies', id, 'equipments', { equipmentFormParams }],
      count: company.equipmentsCount,
      isHidden: !company.canShowEquipments,
    },
  ];
}
