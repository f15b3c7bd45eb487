import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-alert-option-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styleUrl: '../rows/text-button.css',
  styles: `
    :host {
      overflow-wrap: anywhere;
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
