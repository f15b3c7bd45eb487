import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { AutoGrowDirective } from './auto-grow.directive';
import { elementId } from '../services/element-id';
import { LibScannerButtonComponent } from './lib-scanner-button.component';

/** A text area that grows with its text. It can have a button to scan a text. */
@Component({
  selector: 'lib-autosizable-textarea',
  imports: [AutoGrowDirective, LibScannerButtonComponent],
  template: `
    @if (labelText() || withScanButton()) {
      <div class="label-row">
        <label [attr.for]="id"
          >{{ labelText() }}<span class="mark">{{ requiredField() && labelText() ? '*' : '' }}</span></label
        >
        @if (withScanButton()) {
          <lib-scanner-button (onScanComplete)="change($event)" />
        }
      </div>
    }
    <div>
      <textarea
        #element
        [id]="id"
        [libAutoGrow]="text()"
        [value]="text() ?? ''"
        [placeholder]="placeholder() ?? ''"
        [rows]="minRows() ?? 1"
        [style.max-height]="maxHeight()"
        [attr.aria-label]="labelText() ? null : placeholder()"
        [attr.aria-invalid]="withError() ? true : null"
        (input)="change(element.value)"
        (focus)="focus.emit()"
        (blur)="blur.emit($event)"
      ></textarea>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .label-row {
      display: flex;
      align-items: center;
      justify-content: space-between;
      color: var(--TEXT_FAINT_ON_LIGHT);
      font-size: var(--text-small-size);
    }
    label {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    textarea {
      display: block;
      width: 100%;
      max-height: 20vh;
      padding: 10px 0;
      border: 0;
      outline: 0;
      background: none;
      font: inherit;
      color: var(--TEXT_BASE_ON_LIGHT);
      caret-color: var(--accent);
      overflow-y: auto;
      resize: none;
    }
    .mark {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
    textarea::placeholder {
      padding-left: 0;
      color: var(--TEXT_FAINT_ON_LIGHT);
      opacity: 1;
    }
    :host(.with-border) textarea {
      border-bottom: 1px solid var(--line-control);
    }
    :host(.with-border) textarea:focus {
      border-color: var(--accent);
    }
    :host(.with-error) label {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
    :host(.with-border.with-error) textarea {
      border-color: var(--critical);
    }
  `,
  host: { '[class.with-border]': 'withBorder()', '[class.with-error]': 'withError()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAutosizableTextareaComponent {
  readonly labelText = input<string>();
  readonly value = input<string | null>();
  readonly placeholder = input<string>();
  readonly withBorder = input(true, { transform: booleanAttribute });
  readonly requiredField = input(false, { transform: booleanAttribute });
  readonly withError = input(false, { transform: booleanAttribute });
  readonly withScanButton = input(false, { transform: booleanAttribute });
  readonly minRows = input<number>();
  readonly maxHeight = input<string>();

  readonly valueChanged = output<string>();
  readonly focus = output();
  readonly blur = output<FocusEvent>();

  protected readonly id = elementId();
  protected readonly text = linkedSignal(() => this.value());

  protected change(text: string): void {
    this.text.set(text);
    this.valueChanged.emit(text);
  }
}
