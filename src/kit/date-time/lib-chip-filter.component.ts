import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

/** Shows its content as a chip. The page answers the taps and marks the chosen chip with the class "selected". */
@Component({
  selector: 'lib-chip-filter',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      flex: none;
      align-items: center;
      gap: 6px;
      min-height: 34px;
      padding: 0 14px;
      border: 1px solid var(--line);
      border-radius: 17px;
      background: var(--surface);
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
      white-space: nowrap;
      cursor: pointer;
      user-select: none;
    }
    :host(:active) {
      background: var(--surface-sunken);
    }
    :host(.selected) {
      border-color: var(--chip-selected-color, var(--accent));
      background: var(--chip-selected-color, var(--accent));
      color: var(--TEXT_BASE_ON_DARK);
    }
    :host::after {
      content: '';
      position: absolute;
      inset: -4px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibChipFilterComponent {}
