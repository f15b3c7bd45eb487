import { Directive, type ElementRef, input, output, signal, viewChildren } from '@angular/core';
import { DEFAULT_ERROR_ICON } from '@kit/fields/default-error-icon';
import { LibTextWithIconComponent } from '@kit/presenters/lib-text-with-icon.component';

const CODE_LENGTH = 6;
const EMPTY_CODE = Array.from({ length: CODE_LENGTH }, () => '');

export const OTP_CODE_INPUT_IMPORTS = [LibTextWithIconComponent];

/** Six fields of one digit each. The keyboards of the two platforms differ, so each has its own component. */
@Directive()
export abstract class OtpCodeInputWidgetBaseComponent {
  readonly disabled = input(false);
  readonly error = input<string | undefined>('');
  readonly codeChange = output();
  readonly codeSubmit = output<string>();

  protected readonly errorIcon = DEFAULT_ERROR_ICON;
  protected readonly boxNumbers = [...EMPTY_CODE.keys()];
  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');

  readonly inputValues = signal(EMPTY_CODE);

  abstract onInput(index: number, event: Event): void;

  reset(): void {
    this.boxNumbers.forEach((index) => this.setValue(index, ''));
  }

  handlePaste(event: ClipboardEvent): void {
    event.preventDefault();
    this.pasteText(event.clipboardData?.getData('text') ?? '');
  }

  pasteText(text: string): void {
    const digits = text.match(/\d/g) ?? [];
    if (digits.length !== CODE_LENGTH) return;
    digits.forEach((digit, index) => this.setValue(index, digit));
    this.codeSubmit.emit(digits.join(''));
  }

  keyPress(event: KeyboardEvent, index: number): void {
    if (event.key !== 'Backspace' || index === 0 || this.inputValues()[index]) return;
    event.preventDefault();
    this.moveFocusTo(index - 1);
  }

  moveFocusTo(index: number): void {
    this.boxes()[index]?.nativeElement.focus();
  }

  /** Handles the text that a field holds after typing. */
  protected takeDigit(index: number, text: string): void {
    const hasReplacedDigit = text.length > 1;
    this.setValue(index, text.at(-1)!);
    this.moveFocusTo(index + 1);
    const code = this.inputValues().join('');
    if (!hasReplacedDigit && code.length === CODE_LENGTH) this.codeSubmit.emit(code);
  }

  /** Also written into the field itself, which may show a text that is not its value. */
  protected setValue(index: number, value: string): void {
    this.boxes()[index].nativeElement.value = value;
    this.inputValues.update((values) => values.with(index, value));
  }
}
