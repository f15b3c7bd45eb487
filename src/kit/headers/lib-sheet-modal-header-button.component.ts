import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-sheet-modal-header-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      justify-content: center;
      min-width: var(--tap-target);
      min-height: var(--tap-target);
      padding: 0 8px;
      border-radius: var(--radius-field);
      font-size: 14px;
      font-weight: 600;
      text-transform: uppercase;
      white-space: nowrap;
      color: var(--TEXT_ACCENT_ON_LIGHT);
      cursor: pointer;
    }
    :host(:active) {
      background: var(--accent-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSheetModalHeaderButtonComponent {}
