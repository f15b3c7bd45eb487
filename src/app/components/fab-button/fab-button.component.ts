import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';

/** The button that floats over a list, in a floating container of its page. */
@Component({
  selector: 'app-fab-button',
  imports: [LibSimpleButtonComponent],
  template: `<lib-simple-button><ng-content /></lib-simple-button>`,
  styles: `
    :host {
      display: inline-block;
    }
    lib-simple-button {
      padding-inline: 16px 20px;
      border-radius: 100px;
      box-shadow: 0 4px 14px rgb(20 32 46 / 28%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FabButtonComponent {}
