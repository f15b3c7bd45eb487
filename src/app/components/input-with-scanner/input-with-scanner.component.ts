import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibScannerButtonComponent } from '@kit/fields/lib-scanner-button.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';

/** A text field that can also be filled by scanning a code or tag. The parent keeps the value. */
@Component({
  selector: 'input-with-scanner',
  imports: [LibInputFieldComponent, LibScannerButtonComponent],
  host: { '[class.with-error]': 'withError()' },
  template: `
    <lib-input-field
      [title]="label()"
      [titleIcons]="titleIcons()"
      [value]="value()"
      (valueChange)="changed.emit($event)"
    >
      <lib-scanner-button right-buttons (onScanComplete)="changed.emit($event)" />
    </lib-input-field>
  `,
  styles: `
    :host {
      display: block;
    }
    :host(.with-error) lib-input-field {
      border-radius: var(--radius-field);
      outline: 1px solid var(--critical);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputWithScannerComponent {
  readonly value = input<string | null>('');
  readonly label = input<string>();
  readonly required = input(false, { transform: booleanAttribute });
  readonly withError = input(false, { transform: booleanAttribute });

  readonly changed = output<string>();

  protected readonly titleIcons = computed(() => (this.required() ? [Asterisk8IconComponent] : []));
}
