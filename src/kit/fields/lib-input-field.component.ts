import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  linkedSignal,
  output,
  type Type,
  viewChild,
} from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { AutoGrowDirective } from './auto-grow.directive';
import { elementId } from '../services/element-id';
import { LibFieldErrorComponent } from './lib-field-error.component';
import { LibFieldTitleComponent } from './lib-field-title.component';
import { InputFieldState } from './input-field-state';
import { inputModeOf, NUMERIC_INPUT_MODES, numberText, shownNumber } from './input-modes';
import { LibRtfInputComponent } from './lib-rtf-input.component';

type TextElement = HTMLInputElement | HTMLTextAreaElement;

/** A text field with a label: one line, a growing text area, or formatted text. */
@Component({
  selector: 'lib-input-field',
  imports: [AutoGrowDirective, LibRtfInputComponent, LibFieldErrorComponent, LibFieldTitleComponent],
  templateUrl: './lib-input-field.component.html',
  styleUrl: './lib-input-field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibInputFieldComponent {
  readonly title = input<string>();
  readonly placeholder = input('');
  readonly autofocus = input(false, { transform: booleanAttribute });
  readonly error = input<string | null | undefined>('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly titleIcons = input<Type<BaseIconComponent>[]>([]);
  readonly titleIconsSize = input(8);
  readonly inputType = input<'input' | 'textarea' | 'rtf'>('input');
  readonly mode = input<string>();
  readonly enterKeyHint = input('enter');
  readonly autocapitalize = input('on');
  readonly spellcheck = input(true, { transform: booleanAttribute });
  readonly autocorrect = input('on');
  readonly value = input<string | number | null>();

  readonly valueChange = output<string>();
  readonly keyboardSubmit = output();
  readonly keypress = output<KeyboardEvent>();
  readonly paste = output<ClipboardEvent>();

  /** The rich-text editor. Some callers must close it before their page goes. */
  readonly rtfInput = viewChild<LibRtfInputComponent>('rtfInput');

  readonly state = computed(() => {
    if (this.focused()) return InputFieldState.FOCUS;
    return this.text() ? InputFieldState.FILLED : InputFieldState.EMPTY;
  });

  protected readonly id = elementId();
  protected readonly inputMode = computed(() => inputModeOf(this.mode()));

  /** The parent's value until the agent types, then the typed text. */
  protected readonly text = linkedSignal<string | number | null | undefined>(() => this.value());
  protected readonly shownText = computed(() => this.show(String(this.text() ?? '')));
  private readonly isNumber = computed(() => NUMERIC_INPUT_MODES.includes(this.mode() ?? ''));
  /** A field that gets disabled while it has the focus doesn't report that it lost it. */
  protected readonly focused = linkedSignal({ source: this.disabled, computation: () => false });

  private readonly element = viewChild<ElementRef<TextElement>>('element');
  private readonly autoGrow = viewChild(AutoGrowDirective);

  constructor() {
    afterNextRender(() => {
      if (this.autofocus()) this.onFieldClick();
    });
  }

  onFieldClick(): void {
    if (this.disabled()) return;
    this.focused.set(true);
    const element = this.element()?.nativeElement;
    element?.focus();
    if (element && !element.matches(':focus')) focusWhenShown(element);
  }

  triggerTextareaResize(): void {
    this.autoGrow()?.resizeLater();
  }

  /** Keeps the keyboard open when the agent taps the label or a button of the field. */
  protected keepFocus(event: MouseEvent): void {
    const element = this.element()?.nativeElement;
    if (element && element !== event.target && this.focused()) event.preventDefault();
  }

  protected onEdit(element: TextElement): void {
    const text = this.normalize(element.value);
    const shown = this.show(text);
    if (shown !== element.value) {
      const caret = this.normalize(element.value.slice(0, element.selectionStart ?? undefined)).length;
      element.value = shown;
      element.setSelectionRange(caret, caret);
    }
    this.text.set(text);
    this.valueChange.emit(text);
  }

  protected onKey(event: KeyboardEvent): void {
    if (event.key === 'Enter') this.keyboardSubmit.emit();
    this.keypress.emit(event);
  }

  private normalize(text: string): string {
    return this.isNumber() ? numberText(text) : text;
  }

  private show(text: string): string {
    return this.isNumber() ? shownNumber(text) : text;
  }
}

/** A modal is built before it is visible, and only a visible field can get the focus. */
function focusWhenShown(element: HTMLElement): void {
  const observer = new ResizeObserver(() => {
    if (!element.offsetParent) return;
    observer.disconnect();
    element.focus();
  });
  observer.observe(element);
}
