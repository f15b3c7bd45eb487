import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  OTP_CODE_INPUT_IMPORTS,
  OtpCodeInputWidgetBaseComponent,
} from './otp-code-input-widget-base.component';

/** Android's keyboards don't name the keys, and insert a suggested code as one text. */
@Component({
  selector: 'app-otp-code-input-widget-android',
  imports: OTP_CODE_INPUT_IMPORTS,
  templateUrl: './otp-code-input-widget.html',
  styleUrl: './otp-code-input-widget.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtpCodeInputWidgetAndroidComponent extends OtpCodeInputWidgetBaseComponent {
  /** The field that will get the focus. */
  private next?: number;
  private timer?: ReturnType<typeof setTimeout>;

  onInput(index: number, event: Event): void {
    const { inputType, data } = event as InputEvent;
    const { value } = event.target as HTMLInputElement;
    this.codeChange.emit();

    if (this.next !== undefined && inputType === 'insertText' && /^\d$/.test(data ?? '')) {
      // The agent has typed faster than the focus moves.
      this.setValue(index, this.inputValues()[index]);
      this.takeDigit(this.next, data!);
    } else if (inputType === 'insertText' && data && data.length > 1) {
      this.setValue(index, this.inputValues()[index]);
      this.pasteText(data);
    } else if (inputType === 'deleteContentBackward' && index > 0) {
      this.moveFocusTo(index - 1);
      this.setValue(index, '');
    } else if (/\d/.test(value)) {
      this.takeDigit(index, value);
    } else {
      this.setValue(index, '');
    }
  }

  /** Moved later, since the keyboard would take the focus back at the end of its own event. */
  override moveFocusTo(index: number): void {
    clearTimeout(this.timer);
    this.next = index < this.boxNumbers.length ? index : undefined;
    this.timer = setTimeout(() => {
      this.next = undefined;
      super.moveFocusTo(index);
    });
  }
}
