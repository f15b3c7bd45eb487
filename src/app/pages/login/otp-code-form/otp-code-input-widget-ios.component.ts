import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  OTP_CODE_INPUT_IMPORTS,
  OtpCodeInputWidgetBaseComponent,
} from './otp-code-input-widget-base.component';

/** iOS opens the keyboard only if the focus moves within the event itself. */
@Component({
  selector: 'app-otp-code-input-widget-ios',
  imports: OTP_CODE_INPUT_IMPORTS,
  templateUrl: './otp-code-input-widget.html',
  styleUrl: './otp-code-input-widget.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtpCodeInputWidgetIosComponent extends OtpCodeInputWidgetBaseComponent {
  onInput(index: number, event: Event): void {
    const { value } = event.target as HTMLInputElement;
    if (/\d/.test(value)) {
      this.codeChange.emit();
      this.takeDigit(index, value);
    } else {
      this.setValue(index, '');
    }
  }
}
