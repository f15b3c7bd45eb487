import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { LibDateTimePickerComponent } from '@kit/date-time/lib-date-time-picker.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

const SHORTEST_DELAY_MS = 15 * 60_000;

/** Chooses until when the ticket is delayed. */
@Component({
  selector: 'app-status-form-delay-to-widget',
  imports: [HumanDatetimePipe, LibSelectFieldComponent, TranslatePipe],
  template: `
    <lib-select-field
      [title]="'modals.status-form.delay-to' | translate"
      [titleIcons]="REQUIRED_MARK"
      [valuePresent]="!!value()"
      [resetHidden]="true"
      [rightIcon]="PenIcon"
      [error]="error()"
      (click)="changeDelayTo()"
    >
      <span value>{{ value() | humanDatetime }}</span>
    </lib-select-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusFormDelayToWidgetComponent {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modalPages = inject(ModalPages);
  private readonly translate = inject(TranslateService);

  /** ISO text. */
  readonly value = input<string>();
  readonly error = input<string>();
  readonly delayToChanged = output<string>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly PenIcon = PenOutline24IconComponent;

  protected async changeDelayTo(): Promise<void> {
    const minDate = this.dateNormalizer.toISOString(new Date(Date.now() + SHORTEST_DELAY_MS));
    const chosen = await this.modalPages.open<string>(LibDateTimePickerComponent, {
      pageTitle: this.translate.instant('pages.issue-item.status-form.delay-to') as string,
      value: this.value() ?? minDate,
      minDate,
    });
    if (chosen) this.delayToChanged.emit(chosen);
  }
}
