import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { MaintenanceEntitySchedule } from '@app/models/maintenance-entity';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { TranslatePipe } from '@ngx-translate/core';

/** When work is possible at a service aim, in full. */
@Component({
  selector: 'schedule-card',
  imports: [
    IonButtons,
    IonContent,
    IonHeader,
    LibBackButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    TranslatePipe,
  ],
  host: { class: 'ion-page' },
  template: `
    @let text = 'pages.maintenance-entity-card.schedule-card.';
    <ion-header class="ion-no-border">
      <lib-header-wrapper>
        <ion-buttons slot="start"><lib-back-button (click)="ownModal.dismiss()" /></ion-buttons>
        <lib-page-title>{{ text + 'title' | translate }}</lib-page-title>
      </lib-header-wrapper>
    </ion-header>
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
      justify-content: space-between;
      gap: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduleCardModalComponent {
  protected readonly ownModal = injectOwnModal();

  readonly schedule = input.required<MaintenanceEntitySchedule>();
}
