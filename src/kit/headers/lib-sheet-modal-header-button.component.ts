import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-sheet-modal-header-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styleUrl: '../rows/text-button.css',
  styles: `
    /* A word is broken only when it would push the others off the screen. */
    :host {
      max-width: var(--label-width);
      overflow-wrap: break-word;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSheetModalHeaderButtonComponent {}
