import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * Something is being sent, beside the text that says what. It looks like the framework's spinner of this name,
 * but turns as one piece: a list may show hundreds, and theirs are eight moving drawings each.
 */
@Component({
  selector: 'lib-lines-spinner',
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
  template: `<span class="spinner" [style.background]="fill()"></span>`,
  styles: `
    :host {
      display: inline-flex;
    }
    .spinner {
      flex: 1;
      mask: url('./lines-spinner.svg') center / contain no-repeat;
      animation: turn 1s steps(8) infinite;
    }
    @keyframes turn {
      to {
        transform: rotate(1turn);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibLinesSpinnerComponent {
  readonly fill = input('currentColor');
  readonly size = input(24);
}
