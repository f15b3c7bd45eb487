import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import type { ServicePeriod } from '@app/models/agreement';
import { FormattedFilterDatePipe } from '@app/pipes/formatted-filter-date.pipe';
import { LocaleNumberFormatPipe } from '@app/pipes/locale-number-format.pipe';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { periodStatus } from './period-status';

/** A service period. The colour of its dates shows whether it is ahead, running or over. */
@Component({
  selector: 'app-service-periods-list-item-card',
  imports: [
    FormattedFilterDatePipe,
    LibBadgeComponent,
    LibFactComponent,
    LocaleNumberFormatPipe,
    RichTextComponent,
    TranslatePipe,
  ],
  host: { class: 'surface-card' },
  templateUrl: './service-periods-list-item-card.component.html',
  styles: `
    /* The margin leaves room for the badge, which would otherwise cover the card above. */
    :host {
      position: relative;
      display: block;
      margin-top: 10px;
      padding: var(--row-edge) var(--card-padding) 4px;
    }
    lib-badge {
      --badge-background: var(--line);
      --badge-color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
      position: absolute;
      top: -10px;
      right: var(--card-padding);
      z-index: 1;
    }
    .paid {
      --badge-background: var(--success-soft);
      --badge-color: var(--success);
    }
    .wide {
      grid-column: 1 / -1;
    }
    hr {
      margin: 2px 0;
    }
    .pending {
      color: var(--warning);
    }
    .active {
      color: var(--success);
    }
    .expired {
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicePeriodsListItemCardComponent {
  readonly servicePeriod = input.required<ServicePeriod>();

  protected readonly dates = computed(() => {
    const period = this.servicePeriod();
    const status = periodStatus(period);
    const dates = [
      { name: 'start-date', value: period.startDate, status },
      { name: 'end-date', value: period.endDate, status },
      { name: 'reminder-date', value: period.reminderDate, status: '' },
    ];
    return dates.filter(({ value }) => value);
  });
}
