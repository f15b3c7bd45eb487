import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-side-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      justify-content: center;
      width: 40px;
      height: 40px;
      border-radius: 28px;
      color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
      cursor: pointer;
    }
    :host(:active) {
      color: var(--ICON_ACCENT_ON_LIGHT);
      background: var(--accent-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSideButtonComponent {}
