import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import type { Absence } from '@app/core/records/shown-record';
import { TranslatePipe } from '@ngx-translate/core';

/** What a card shows in place of its record. Its content says that this record could not be loaded. */
@Component({
  selector: 'app-record-absence',
  imports: [LoadFailedComponent, TranslatePipe],
  template: `
    @switch (absence()) {
      @case ('failed') {
        <app-load-failed (retry)="retry.emit()"><ng-content /></app-load-failed>
      }
      @case ('not-on-phone') {
        <app-load-failed (retry)="retry.emit()">{{
          'components.record-absence.not-on-phone' | translate
        }}</app-load-failed>
      }
      @case ('missing') {
        <p role="status">{{ 'components.record-absence.missing' | translate }}</p>
      }
    }
  `,
  styles: `
    p {
      margin: 0;
      padding: 16px 24px;
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordAbsenceComponent {
  readonly absence = input<Absence>();
  readonly retry = output();
}
