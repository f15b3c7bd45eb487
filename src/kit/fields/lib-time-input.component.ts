import {
  ApplicationRef,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { Asterisk8IconComponent } from '../icons/asterisk-8-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { elementId } from '../services/element-id';
import { LibFieldErrorComponent } from './lib-field-error.component';
import { LibInputFieldComponent } from './lib-input-field.component';

export interface TimeInputValue {
  hours?: number;
  minutes?: number;
}

const REQUIRED_MARK = [Asterisk8IconComponent];

/** Two number fields for hours and minutes. The parent checks the limits. */
@Component({
  selector: 'lib-time-input',
  imports: [LibInputFieldComponent, LibFieldErrorComponent, LibTranslatePipe],
  template: `
    <div class="fields">
      <lib-input-field
        mode="numeric-pad"
        [title]="'modals.new-time-entry.hours' | translate"
        [titleIcons]="titleIcons()"
        [value]="hoursText()"
        (valueChange)="onHoursEdited($event)"
        (paste)="$event.preventDefault()"
      />
      <lib-input-field
        mode="numeric-pad"
        [title]="'modals.new-time-entry.minutes' | translate"
        [titleIcons]="titleIcons()"
        [value]="minutesText()"
        (valueChange)="onMinutesEdited($event)"
        (paste)="$event.preventDefault()"
      />
    </div>
    @if (error(); as error) {
      <lib-field-error [id]="errorId" [text]="error" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .fields {
      display: flex;
      gap: 12px;
    }
    lib-input-field {
      flex: 1;
      min-width: 0;
    }
    :host(.wrong) lib-input-field {
      --field-border-color: var(--critical);
      --field-background: var(--surface);
    }
  `,
  host: {
    role: 'group',
    '[class.wrong]': 'error()',
    '[attr.aria-describedby]': 'error() ? errorId : null',
    '(beforeinput)': 'refuseOtherThanDigits($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibTimeInputComponent implements OnInit {
  readonly value = input<TimeInputValue>({ hours: 0, minutes: 0 });
  readonly error = input<string | null | undefined>('');
  readonly required = input(false, { transform: booleanAttribute });
  readonly valueChange = output<TimeInputValue>();

  private readonly app = inject(ApplicationRef);

  protected readonly errorId = elementId();
  protected readonly hoursText = signal('');
  protected readonly minutesText = signal('');

  /** Set only once, so that typed text is not replaced while the agent types. */
  ngOnInit(): void {
    const { hours, minutes } = this.value();
    this.hoursText.set(String(hours ?? ''));
    this.minutesText.set(String(minutes ?? ''));
  }

  protected titleIcons(): typeof REQUIRED_MARK {
    return this.required() ? REQUIRED_MARK : [];
  }

  protected onHoursEdited(text: string): void {
    this.hoursText.set(text);
    this.change({ hours: wholeNumber(text), minutes: this.value().minutes });
  }

  protected onMinutesEdited(text: string): void {
    this.minutesText.set(text);
    this.change({ hours: this.value().hours, minutes: wholeNumber(text) });
  }

  /** A busy phone may report both fields at once, so the second needs the new value of the first. */
  private change(value: TimeInputValue): void {
    this.valueChange.emit(value);
    this.app.tick();
  }

  /** Checks the text and not the keys, since phone keyboards don't name them. */
  protected refuseOtherThanDigits(event: InputEvent): void {
    if (event.data && /\D/.test(event.data)) event.preventDefault();
  }
}

function wholeNumber(text: string): number {
  return Number.parseInt(text, 10) || 0;
}
