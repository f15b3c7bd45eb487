import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { CheckboxCheckedIconComponent } from '../icons/checkbox-checked-icon.component';
import { CheckboxEmptyIconComponent } from '../icons/checkbox-empty-icon.component';

/** Shows the parent's value. A tap only emits the other value, even while the box looks disabled. */
@Component({
  selector: 'lib-checkbox',
  imports: [CheckboxCheckedIconComponent, CheckboxEmptyIconComponent],
  template: `
    @if (checked()) {
      <checkbox-checked-icon [width]="size()" [height]="size()" />
    } @else {
      <checkbox-empty-icon [width]="size()" [height]="size()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      border-radius: 6px;
      color: var(--ICON_FAINT_ON_LIGHT);
      cursor: pointer;
    }
    :host(.checked) {
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    :host(:active) {
      background: var(--pressed);
    }
    :host(.disabled) {
      color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
    }
    /* Fills only the inside of the drawn frame. */
    :host(.disabled:not(.checked)) {
      background: linear-gradient(var(--surface-sunken) 0 0) center / 66% 66% no-repeat;
    }
    /* Enlarges the tap area for fingers in gloves. */
    :host::after {
      content: '';
      position: absolute;
      inset: 50%;
      width: var(--tap-target);
      height: var(--tap-target);
      transform: translate(-50%, -50%);
    }
  `,
  host: {
    role: 'checkbox',
    tabindex: '0',
    '[class.checked]': 'checked()',
    '[class.disabled]': 'disabled()',
    '[attr.aria-checked]': 'checked()',
    '[attr.aria-disabled]': 'disabled()',
    '(click)': 'ask()',
    '(keydown.space)': '$event.preventDefault(); ask()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibCheckboxComponent {
  readonly checked = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly size = input(24);
  readonly toggle = output<boolean>();

  protected ask(): void {
    this.toggle.emit(!this.checked());
  }
}
