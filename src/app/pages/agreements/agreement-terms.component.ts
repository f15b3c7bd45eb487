import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Agreement } from '@app/models/agreement';
import { FormattedFilterDatePipe } from '@app/pipes/formatted-filter-date.pipe';
import { LocaleNumberFormatPipe } from '@app/pipes/locale-number-format.pipe';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The price and the paid period of a contract. */
@Component({
  selector: 'app-agreement-terms',
  imports: [FormattedFilterDatePipe, LibFactComponent, LocaleNumberFormatPipe, TranslatePipe],
  template: `
    <lib-fact [label]="texts() + '.cost' | translate">{{
      agreement().servicePeriodsCost | localeNumberFormat: 0 : 3
    }}</lib-fact>
    @if (dates().length) {
      <hr />
      <div class="fact-pair">
        @for (date of dates(); track date.name) {
          <lib-fact [label]="texts() + '.' + date.name | translate">{{
            date.value | formattedFilterDate: 'D MMMM YYYY'
          }}</lib-fact>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    hr {
      margin: 2px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementTermsComponent {
  readonly agreement = input.required<Agreement>();
  /** The beginning of the keys of the texts. */
  readonly texts = input.required<'pages.agreements.card' | 'pages.agreement-card'>();

  protected readonly dates = computed(() => {
    const { servicePeriodsStartDate, servicePeriodsEndDate } = this.agreement();
    const dates = [
      { name: 'start-date', value: servicePeriodsStartDate },
      { name: 'end-date', value: servicePeriodsEndDate },
    ];
    return dates.filter(({ value }) => value);
  });
}
