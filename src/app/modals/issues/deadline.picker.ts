import { inject, Injectable } from '@angular/core';
import { type CanDismiss, ModalPages } from '@app/core/ui/modal-pages';
import { LibDateTimePickerComponent } from '@kit/date-time/lib-date-time-picker.component';
import { TranslateService } from '@ngx-translate/core';

/** Chooses the deadline of a ticket. */
@Injectable({ providedIn: 'root' })
export class DeadlinePicker {
  private readonly modalPages = inject(ModalPages);
  private readonly translate = inject(TranslateService);

  /** Returns an ISO text, or nothing when the agent went back. */
  choose(deadline?: string | null, canDismiss?: CanDismiss<string>): Promise<string | undefined> {
    const inputs = {
      pageTitle: this.text('pages.issue-card.deadline-at'),
      value: deadline,
      // A deadline that has passed must be visible in the calendar, though it can't be chosen again.
      minDate: new Date(Math.min(Date.now(), Date.parse(deadline ?? '') || Infinity)).toISOString(),
      validate: (picked: string) => this.pastError(picked),
    };
    return this.modalPages.open<string>(LibDateTimePickerComponent, inputs, { canDismiss });
  }

  private pastError(picked: string): string | undefined {
    if (Date.parse(picked) >= Date.now()) return undefined;
    return this.text('pages.issue-item.change-deadline-at.deadline-at-error');
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
