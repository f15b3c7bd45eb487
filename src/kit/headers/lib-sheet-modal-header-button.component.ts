import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

@Component({
  selector: 'lib-sheet-modal-header-button',
  hostDirectives: [TapTargetDirective],
  template: `<ng-content />`,
  styleUrl: '../rows/text-button.css',
  styles: `
    /* Breaks a word only when it would push the other parts of the header off the screen. */
    :host {
      max-width: var(--label-width);
      overflow-wrap: break-word;
    }
    /* "Отмена" and "Выбрать" must fit side by side with large letters. */
    @media (max-width: 359px) {
      :host {
        padding-inline: 6px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSheetModalHeaderButtonComponent {}
