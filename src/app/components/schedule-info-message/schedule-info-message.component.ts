import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { SettingsModel } from '@app/core/settings/settings.model';
import type { MaintenanceEntitySchedule } from '@app/models/maintenance-entity';
import { patternIn } from '@app/pipes/formatted-filter-date.pipe';
import { knownZone, type Moment, moment, readInZone } from '@kit/dates/moment';
import { TranslateService } from '@ngx-translate/core';

const CLOSES_SOON_HOURS = 2;

/** Says until when a service aim is open, shortly before it closes, or until when it is closed. */
@Component({
  selector: 'schedule-info-message',
  template: '{{ message() }}',
  styles: `
    :host {
      color: var(--warning);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduleInfoMessageComponent {
  private readonly settingsModel = inject(SettingsModel);
  private readonly translate = inject(TranslateService);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly locale = this.settingsModel.getSetting('locale');

  /** The time zone of the service aim. Without it the account's zone is used. */
  readonly timezone = input<string | null>();
  readonly schedule = input<MaintenanceEntitySchedule | null>();

  protected readonly message = linkedSignal(() => this.compose());

  /** The text doesn't change with time, so a page can bring it up to date. */
  initInfoMessage(): void {
    this.message.set(this.compose());
  }

  private compose(): string {
    const schedule = this.schedule();
    const zone = this.timezone() || this.settingsModel.getSetting('timezone');
    if (!schedule || !zone) return '';
    try {
      const { time, is_closing_time: isClosing } = schedule.data.info_message ?? {};
      return time ? this.describe(readInZone(time, knownZone(zone)), !!isClosing) : '';
    } catch (error) {
      this.errorTracker.sendError(error, { schedule });
      return '';
    }
  }

  private describe(time: Moment, isClosing: boolean): string {
    const now = moment();
    if (!time.isValid() || now.isAfter(time)) return '';
    if (isClosing && time.diff(now, 'hours', true) > CLOSES_SOON_HOURS) return '';

    const pattern = isClosing && now.date() === time.date() ? 'HH:mm' : 'D MMMM HH:mm';
    const isPhoneTime = time.utcOffset() === time.clone().local().utcOffset();
    const values = {
      time: (this.locale ? time.locale(this.locale) : time).format(patternIn(this.locale, pattern)),
      timezone: isPhoneTime ? '' : ` (UTC${time.format('Z')})`,
    };
    return this.translate.instant(
      isClosing ? 'pages.maintenance-entity-card.open-until' : 'pages.maintenance-entity-card.closed-until',
      values,
    ) as string;
  }
}
