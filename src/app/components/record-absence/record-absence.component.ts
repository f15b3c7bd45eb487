import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import type { Absence } from '@app/core/records/shown-record';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in place of a card's record and says why there is none. Its content is the text for a failed load. */
@Component({
  selector: 'app-record-absence',
  imports: [LoadFailedComponent, TranslatePipe],
  template: `
    @if (absence(); as reason) {
      <app-load-failed class="alone" (retry)="retry.emit()">
        @switch (reason) {
          @case ('failed') {
            <ng-content />
          }
          @case ('not-on-phone') {
            {{ 'defaults.not-on-phone' | translate }}
          }
          @case ('missing') {
            {{ 'components.record-absence.missing' | translate }}
          }
        }
      </app-load-failed>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordAbsenceComponent {
  readonly absence = input<Absence>();
  readonly retry = output();
}
