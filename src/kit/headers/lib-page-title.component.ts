import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'lib-page-title',
  template: `<ng-content />`,
  host: { role: 'heading', 'aria-level': '1' },
  styles: `
    :host {
      --font-size: var(--text-page-title-size);
      --line-height: var(--text-page-title-line);
      --color: var(--TEXT_BASE_ON_LIGHT);
      --padding: 0 8px;
      /* Two lines at most; a badge after the text stays on its line. */
      display: -webkit-inline-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      /* Leaves room for the way back, and breaks a word only when it is longer than that. */
      max-width: calc(100cqw - 64px);
      box-sizing: border-box;
      overflow: hidden;
      padding: var(--padding);
      font-size: var(--font-size);
      font-weight: 650;
      line-height: var(--line-height);
      color: var(--color);
      text-align: start;
      vertical-align: middle;
      hyphens: auto;
      overflow-wrap: break-word;
      /* A badge alone on the second line looks lost. */
      text-wrap: balance;
    }
    /* "обслуживания" must fit in a line beside two buttons. */
    @media (max-width: 359px) {
      :host {
        --font-size: 18px;
        --line-height: 22px;
        --padding: 0 4px;
      }
    }
    /* Nor must the letters outgrow the screen with those of the phone. */
    @container (max-width: 20ch) {
      :host {
        --font-size: 16px;
        --line-height: 20px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibPageTitleComponent {}
