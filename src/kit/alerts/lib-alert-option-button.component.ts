import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-alert-option-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      justify-content: center;
      min-height: var(--tap-target);
      padding: 6px 12px;
      border-radius: var(--radius-badge);
      font-weight: 600;
      text-align: center;
      text-transform: uppercase;
      overflow-wrap: anywhere;
      color: var(--TEXT_ACCENT_ON_LIGHT);
      cursor: pointer;
    }
    :host(:active) {
      background: var(--surface-sunken);
    }
    :host(.critic) {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
    :host(.secondary) {
      color: var(--TEXT_BASE_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAlertOptionButtonComponent {}
