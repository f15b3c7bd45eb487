import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { MaintenanceEntitySchedule } from '@app/models/maintenance-entity';
import { IonContent } from '@ionic/angular/ion-content';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The opening hours of a service aim. */
@Component({
  selector: 'schedule-card',
  imports: [IonContent, LibPageHeaderComponent, TranslatePipe],
  host: { class: 'ion-page' },
  template: `
    @let text = 'pages.maintenance-entity-card.schedule-card.';
    <lib-page-header [title]="text + 'title' | translate" (back)="ownModal.dismiss()" />
    <ion-content>
      <div class="surface-card">
        <strong>{{ schedule().name }}</strong>
        @let shifts = schedule().data.shifts ?? [];
        <h2>{{ text + (shifts.length ? 'weekdays-schedule' : 'anytime') | translate }}</h2>
        @for (shift of shifts; track $index) {
          <p data-testid="shift">
            {{ shift.start_day_name }} {{ shift.start_time }} — {{ shift.end_day_name }} {{ shift.end_time }}
          </p>
        }
        @if (schedule().data.exception_days?.length) {
          <h2>{{ text + 'exception-days' | translate }}</h2>
          @for (day of schedule().data.exception_days; track $index) {
            <p class="day" data-testid="exception-day">
              <span>{{ day.date }}</span>
              <span>
                @if (day.is_working_day) {
                  {{ day.time_start }} — {{ day.time_end }}
                } @else {
                  {{ text + 'is-weekend' | translate }}
                }
              </span>
            </p>
          }
        }
      </div>
    </ion-content>
  `,
  styles: `
    .surface-card {
      margin: var(--page-edge);
      padding: var(--card-padding);
      overflow-wrap: anywhere;
      user-select: text;
    }
    h2 {
      margin: 16px 0 4px;
      font-size: var(--text-small-size);
      font-weight: 400;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    p {
      margin: 0;
      padding: 6px 0;
    }
    .day {
      display: flex;
      /* With large letters the hours go below the date. */
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduleCardModalComponent {
  protected readonly ownModal = injectOwnModal();

  readonly schedule = input.required<MaintenanceEntitySchedule>();
}
