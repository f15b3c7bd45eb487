import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { CardBodyDirective } from '@app/components/record-card/card-body.directive';
import { CardFrameComponent } from '@app/components/record-card/card-frame.component';
import type { FooterLink } from '@app/components/record-card/record-link';
import { reloadWhenOutdated } from '@app/components/record-card/reload-when-outdated';
import { RecordParametersComponent } from '@app/components/record-card/record-parameters.component';
import { ShownRecord } from '@app/core/records/shown-record';
import { AgreementsRepository } from '@app/data/repositories/agreements.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Agreement } from '@app/models/agreement';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { ServicePeriod24IconComponent } from '@kit/icons/service-period-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementStatusComponent } from '../agreement-status.component';
import { BILLING_STATUS_COLORS } from '../billing-status-colors';
import { AgreementCardInfoSlideComponent } from './agreement-card-info-slide.component';

/** The card of a contract, with links to its service periods and equipment. */
@Component({
  selector: 'app-agreement-card-page',
  imports: [
    AgreementCardInfoSlideComponent,
    AgreementStatusComponent,
    CardBodyDirective,
    CardFrameComponent,
    CardSlideComponent,
    CardSliderComponent,
    RecordParametersComponent,
    TranslatePipe,
  ],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-card-frame title="pages.agreement-card.title" [shown]="agreement" [links]="links()">
      <ng-template let-agreement [cardBody]="agreement">
        <app-card-slider>
          <app-card-slide
            name="agreement-main-slide"
            [title]="agreement.title"
            [titleColor]="BILLING_STATUS_COLORS[agreement.billingStatus]"
          >
            <app-agreement-status above [isActive]="agreement.active" />
            <app-agreement-card-info-slide [agreement]="agreement" />
          </app-card-slide>
          @if (agreement.parameters?.length) {
            <app-card-slide
              name="agreement-custom-parameters-slide"
              [title]="'pages.agreement-card.custom-parameters' | translate"
            >
              <app-record-parameters [parameters]="agreement.parameters!" />
            </app-card-slide>
          }
        </app-card-slider>
      </ng-template>
    </app-card-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementCardPage {
  private readonly repository = inject(AgreementsRepository);

  protected readonly agreement = new ShownRecord('agreement', (number) =>
    this.repository.openAgreement(number),
  );
  protected readonly links = computed(() => {
    const agreement = this.agreement.record();
    return agreement ? linksFrom(agreement) : [];
  });

  protected readonly BILLING_STATUS_COLORS = BILLING_STATUS_COLORS;

  constructor() {
    reloadWhenOutdated(this.agreement);
  }
}

function linksFrom(agreement: Agreement): FooterLink[] {
  const equipmentFormParams = JSON.stringify({ canCreateEquipment: false });
  return [
    {
      label: 'pages.service-periods.title',
      icon: ServicePeriod24IconComponent,
      path: ['/agreements', agreement.sequentialId, 'service-periods'],
      count: agreement.servicePeriodsCount,
      isHidden: !agreement.canShowServicePeriods,
    },
    {
      label: 'components.sidebar-menu.equipments',
      icon: EquipmentOutline24IconComponent,
      path: ['/agreements', agreement.sequentialId, 'equipments', { equipmentFormParams }],
      count: agreement.equipmentsCount,
      isHidden: !agreement.canShowEquipments,
    },
  ];
}
