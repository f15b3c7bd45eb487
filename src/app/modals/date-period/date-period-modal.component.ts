import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { ModalPages } from '@app/core/ui/modal-pages';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { LibDateTimePickerComponent } from '@kit/date-time/lib-date-time-picker.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** "YYYY/MM/DD", or "YYYY/MM/DD HH:mm" with the time. Either end may be missing. */
export type Period = readonly [from: string | null | undefined, to: string | null | undefined];

const TEN_YEARS_MS = 3650 * 24 * 60 * 60 * 1000;
const SHEET = { cssClass: 'date-time-picker-sheet', breakpoints: [0, 1], initialBreakpoint: 1, handle: true };

/** Edits a period. Closes with its two ends, or without a result when the agent went back. */
@Component({
  selector: 'page-modal-date-period',
  imports: [FormFrameComponent, LibSelectFieldComponent, TranslatePipe],
  template: `
    <app-form-frame
      [title]="title()"
      [action]="'button.select' | translate"
      actionTestId="select"
      [entered]="entered"
      [send]="send"
    >
      @for (end of ENDS; track end.title) {
        <lib-select-field
          resetHidden
          valuePresent
          [rightIcon]="CalendarIcon"
          [title]="end.title | translate"
          (click)="pick(end.value)"
        >
          <span value>{{ write(end.value(), displayPattern()) }}</span>
        </lib-select-field>
      }
    </app-form-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatePeriodModal {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modalPages = inject(ModalPages);

  readonly title = input('');
  readonly withTime = input(false);
  readonly selectedDateTime = input<Period>([null, null]);

  protected readonly CalendarIcon = CalendarIconComponent;
  protected readonly dateTimeFrom = linkedSignal(() => this.inAccountZone(this.selectedDateTime()[0]));
  protected readonly dateTimeTo = linkedSignal(() => this.inAccountZone(this.selectedDateTime()[1]));
  protected readonly ENDS = [
    { title: 'modals.date-period.begining', value: this.dateTimeFrom },
    { title: 'modals.date-period.ending', value: this.dateTimeTo },
  ];

  private readonly maxDateTime = new Date(Date.now() + TEN_YEARS_MS).toISOString();

  protected async pick(end: typeof this.dateTimeFrom): Promise<void> {
    const inputs = { value: end(), maxDate: this.maxDateTime, withTime: this.withTime(), sheetMode: true };
    const chosen = await this.modalPages.open<string>(LibDateTimePickerComponent, inputs, SHEET);
    if (chosen) end.set(chosen);
  }

  protected displayPattern(): string {
    return this.withTime() ? 'DD.MM.YYYY, HH:mm' : 'DD.MM.YYYY';
  }

  protected write(end: string, pattern: string): string {
    return this.dateNormalizer.format(end, pattern);
  }

  protected readonly entered = () => [this.dateTimeFrom(), this.dateTimeTo()];
  protected readonly send = () => {
    const pattern = this.withTime() ? 'YYYY/MM/DD HH:mm' : 'YYYY/MM/DD';
    return [this.dateTimeFrom(), this.dateTimeTo()].map((end) => this.write(end, pattern));
  };

  /** A missing end begins at the present time. */
  private inAccountZone(end: Period[number]): string {
    return end ? this.dateNormalizer.toIsoWithoutChangeTime(end) : this.dateNormalizer.toISOString(null);
  }
}
