import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-middle-button',
  hostDirectives: [TapTargetDirective],
  template: `<span class="button"><ng-content /></span>`,
  styles: `
    :host {
      position: relative;
      width: 40px;
      height: 40px;
      cursor: pointer;
    }
    /* Draws the part of the footer that rises behind the button. */
    :host::before {
      content: '';
      position: absolute;
      top: -24px;
      left: -24px;
      width: 88px;
      height: 62px;
      border-radius: 44px 44px 0 0;
      background: var(--surface);
    }
    .button {
      position: absolute;
      top: -16px;
      left: -4px;
      display: flex;
      align-items: center;
      justify-content: center;
      width: var(--bar-height);
      height: var(--bar-height);
      border-radius: 50%;
      color: var(--ICON_BASE_ON_DARK);
      background: var(--accent);
      box-shadow: 0 4px 12px rgba(var(--ion-color-primary-rgb), 0.35);
    }
    :host(:active) .button {
      color: var(--accent);
      background: var(--surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibMiddleButtonComponent {}
