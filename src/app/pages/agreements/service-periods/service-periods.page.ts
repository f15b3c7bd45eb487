import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { reshaped } from '@app/core/records/reading';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { AgreementsRepository } from '@app/data/repositories/agreements.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { ServicePeriod } from '@app/models/agreement';
import type { PagedCollection } from '@app/models/paged';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { ServicePeriod24IconComponent } from '@kit/icons/service-period-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ServicePeriodsListItemCardComponent } from './service-periods-list-item-card.component';

/** A period has no `id`, so its number within the contract is used. */
type ListedPeriod = ServicePeriod & { id: number };

/** The paid periods of a contract. */
@Component({
  selector: 'app-service-periods-page',
  imports: [
    InfoCircleIconComponent,
    LibHeaderButtonComponent,
    ListFrameComponent,
    ListRowDirective,
    InfoSheetComponent,
    ServicePeriodsListItemCardComponent,
    TranslatePipe,
  ],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      title="pages.service-periods.title"
      rowTestId="service-period"
      emptyText="pages.service-periods.no-items-in-account"
      [emptyIcon]="EmptyIcon"
      [list]="list"
      [rowsOpen]="false"
    >
      <ng-template #buttons>
        <lib-header-button
          data-testid="info"
          [attr.aria-label]="'pages.service-periods.info-modal.title' | translate"
          (click)="isInfoOpen.set(true)"
        >
          <info-circle-icon width="24" height="24" />
        </lib-header-button>
      </ng-template>
      <ng-template let-period [listRow]="list">
        <app-service-periods-list-item-card [servicePeriod]="period" />
      </ng-template>
    </app-list-frame>
    <app-info-sheet
      [title]="'pages.service-periods.info-modal.title' | translate"
      [text]="'pages.service-periods.info-modal.content' | translate"
      [stops]="[0.6, 0.9]"
      [(isOpen)]="isInfoOpen"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicePeriodsPage {
  private readonly repository = inject(AgreementsRepository);

  private readonly agreementNumber = injectRouteNumber();
  protected readonly list = new PagedList((page) => this.load(page));
  protected readonly isInfoOpen = signal(false);
  protected readonly EmptyIcon = ServicePeriod24IconComponent;

  constructor() {
    void this.list.reload();
  }

  private async load(page: number) {
    const reading = await this.repository.getServicePeriods(this.agreementNumber, page);
    return knownRows(reshaped(reading, withIds), async () => {
      const agreement = await this.repository.getAgreement(this.agreementNumber);
      return agreement?.servicePeriodsCount;
    });
  }
}

const withIds = ({
  collection,
  ...counts
}: PagedCollection<ServicePeriod>): PagedCollection<ListedPeriod> => ({
  ...counts,
  collection: collection.map((period) => ({ ...period, id: period.sequentialId })),
});
