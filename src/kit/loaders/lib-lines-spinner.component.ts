import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * A small spinner beside a text. The framework's own moves eight parts, which is too slow for a long list, so this one
 * turns as a whole.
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
