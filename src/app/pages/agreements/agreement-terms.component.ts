import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Agreement } from '@app/models/agreement';
import { FormattedFilterDatePipe } from '@app/pipes/formatted-filter-date.pipe';
import { LocalNumberPipe } from '@app/pipes/local-number.pipe';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { TranslatePipe } from '@ngx-translate/core';

/** What a contract costs, and from when to when it is paid for. */
@Component({
  selector: 'app-agreement-terms',
  imports: [FormattedFilterDatePipe, LibSelectFieldComponent, LocalNumberPipe, TranslatePipe],
  template: `
    <lib-select-field valuePresent resetHidden [canChange]="false" [title]="texts() + '.cost' | translate">
      <span value>{{ agreement().servicePeriodsCost | localNumber }}</span>
    </lib-select-field>
    @if (dates().length) {
      <hr />
      <div class="dates">
        @for (date of dates(); track date.name) {
          <lib-select-field
            valuePresent
            resetHidden
            [canChange]="false"
            [title]="texts() + '.' + date.name | translate"
          >
            <span value>{{ date.value | formattedFilterDate: 'D MMMM YYYY' }}</span>
          </lib-select-field>
        }
      </div>
    }
  `,
  styles: `
    /* The texts of the fields stand in line with the title. */
    :host {
      display: block;
      margin: 0 calc(-1 * var(--card-padding));
    }
    hr {
      height: 1px;
      margin: 0 var(--card-padding);
      background: var(--line-faint);
    }
    .dates {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(10.5em, 1fr));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementTermsComponent {
  readonly agreement = input.required<Agreement>();
  /** The beginning of the texts' keys. */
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
