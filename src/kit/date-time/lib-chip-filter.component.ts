import { ChangeDetectionStrategy, Component } from '@angular/core';
import { hostClass } from '../rows/host-class';
import { TapTargetDirective } from '../rows/tap-target.directive';

/** Shows its content as a filter button. The chosen one has the class "selected". */
@Component({
  selector: 'lib-chip-filter',
  hostDirectives: [TapTargetDirective],
  host: { '[attr.aria-pressed]': 'isSelected()' },
  template: `<ng-content />`,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      flex: none;
      align-items: center;
      justify-content: center;
      gap: 6px;
      min-height: 34px;
      max-width: 100%;
      box-sizing: border-box;
      padding: 4px 14px;
      border: 1px solid var(--line-control);
      border-radius: 17px;
      background: var(--surface);
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
      text-align: center;
      cursor: pointer;
      user-select: none;
    }
    :host(:active) {
      background: var(--pressed);
    }
    :host(.selected) {
      border-color: var(--ink);
      background: var(--ink);
      color: var(--TEXT_BASE_ON_DARK);
    }
    :host::after {
      content: '';
      position: absolute;
      /* Positions count from inside the border, where the chip is 32 px high. */
      inset: calc((32px - var(--tap-target)) / 2) 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibChipFilterComponent {
  protected readonly isSelected = hostClass('selected');
}
