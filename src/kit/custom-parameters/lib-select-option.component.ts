import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import { CustomRadioButtonComponent } from '@kit/fields/custom-radio-button.component';

/** An option in a list. The whole row can be tapped. */
@Component({
  selector: 'lib-select-option',
  imports: [CustomCheckboxComponent, CustomRadioButtonComponent],
  hostDirectives: [TapTargetDirective],
  template: `
    <span class="text">{{ value() }}</span>
    @if (fieldType() === 'ftselect') {
      <custom-radio-button [checked]="isSelected()" />
    } @else {
      <custom-checkbox [checked]="isSelected()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: var(--row-target);
      box-sizing: border-box;
      padding: 8px var(--card-padding);
      cursor: pointer;
    }
    :host(:active) {
      background: var(--pressed);
    }
    :host(:focus-visible) {
      outline-offset: -2px;
    }
    :host(.selected) {
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    .text {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
  host: { '[class.selected]': 'isSelected()', '[attr.aria-pressed]': 'isSelected()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSelectOptionComponent {
  readonly fieldType = input('ftselect');
  readonly value = input.required<string>();
  readonly isSelected = input(false, { transform: booleanAttribute });
}
