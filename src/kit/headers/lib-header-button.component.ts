import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

/**
 * A button in a header. It needs an `aria-label` when it is only an icon, and the class `words` when it is only text.
 */
@Component({
  selector: 'lib-header-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styles: `
    :host {
      --header-button-padding: 10px;
      display: inline-block;
      position: relative;
      box-sizing: border-box;
      min-width: var(--tap-target);
      /* A long label wraps to leave room for the title. The width grows with the letters, so that no word is broken. */
      max-width: max(35vw, 10ch + 2 * var(--header-button-padding));
      min-height: var(--tap-target);
      padding: var(--header-button-padding);
      border-radius: var(--radius-field);
      line-height: 24px;
      text-align: center;
      vertical-align: middle;
      color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
      cursor: pointer;
    }
    :host(.words) {
      font-weight: 600;
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    :host(:active),
    :host(.active) {
      color: var(--ICON_ACCENT_ON_LIGHT);
      background: var(--pressed);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibHeaderButtonComponent {}
