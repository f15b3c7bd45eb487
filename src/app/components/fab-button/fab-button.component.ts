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
      position: relative;
      min-height: 36px;
      padding: 6px 16px;
      border-radius: 18px;
      font-size: 13px;
      box-shadow: 0 4px 14px rgb(20 32 46 / 28%);
    }
    lib-simple-button::after {
      content: '';
      position: absolute;
      inset: calc((36px - var(--tap-target)) / 2) 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FabButtonComponent {}
