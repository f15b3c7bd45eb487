import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CheckCircleOn24IconComponent } from '../icons/check-circle-on-24-icon.component';
import { CheckboxCheckedIconComponent } from '../icons/checkbox-checked-icon.component';
import { CheckboxEmptyIconComponent } from '../icons/checkbox-empty-icon.component';
import { TapTargetDirective } from '../rows/tap-target.directive';

/** One option of a select editor. The whole row is tapped; the box only shows the choice. */
@Component({
  selector: 'lib-select-option',
  imports: [CheckCircleOn24IconComponent, CheckboxCheckedIconComponent, CheckboxEmptyIconComponent],
  hostDirectives: [TapTargetDirective],
  template: `
    <span class="text">{{ value() }}</span>
    @if (fieldType() === 'ftselect') {
      <check-circle-on-24-icon class="check" width="24" height="24" />
    } @else if (isSelected()) {
      <checkbox-checked-icon class="box" width="24" height="24" />
    } @else {
      <checkbox-empty-icon class="box" width="24" height="24" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 48px;
      box-sizing: border-box;
      margin-bottom: 4px;
      padding: 8px var(--card-padding);
      border: 1px solid transparent;
      border-radius: var(--radius-field);
      cursor: pointer;
    }
    :host(:active) {
      background: var(--pressed);
    }
    :host(.selected) {
      border-color: var(--accent);
      background: var(--surface);
      box-shadow: var(--shadow);
    }
    .text {
      flex: 1;
      min-width: 0;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    .check {
      visibility: hidden;
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    .box {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    :host(.selected) .box {
      color: var(--ICON_ACCENT_ON_LIGHT);
    }
    :host(.selected) .check {
      visibility: visible;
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
