import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from './tap-target.directive';

/** A round button with an icon. With the class "flat" it has no shadow. */
@Component({
  selector: 'lib-icon-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styles: `
    :host {
      --width: 40px;
      --height: 40px;
      --icon-button-background: none;
      --icon-active-button-background: none;
      --icon-button-border: none;
      --icon-active-button-border: none;
      position: relative;
      display: inline-flex;
      align-items: center;
      justify-content: center;
      flex: none;
      box-sizing: border-box;
      width: var(--width);
      min-width: var(--width);
      height: var(--height);
      min-height: var(--height);
      border: var(--icon-button-border);
      border-radius: var(--radius-field);
      background: var(--icon-button-background);
      box-shadow: var(--shadow);
      cursor: pointer;
    }
    :host(:active) {
      border: var(--icon-active-button-border);
      background: var(--icon-active-button-background);
    }
    :host(.flat) {
      --icon-active-button-background: var(--pressed);
      box-shadow: none;
    }
    /* Enlarges the tap area of a small button. */
    :host::after {
      content: '';
      position: absolute;
      inset: min(0px, (var(--height) - var(--tap-target)) / 2)
        min(0px, (var(--width) - var(--tap-target)) / 2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibIconButtonComponent {}
