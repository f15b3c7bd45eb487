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
      /* Shows two lines at most, and keeps a badge after the title on the same line. */
      display: -webkit-inline-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      /* Leaves room for the back button. Only a word that is longer than the rest of the line is broken. */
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
      /* Makes the lines equally long, so that no badge stands alone on the second one. */
      text-wrap: balance;
    }
    /* On a narrow phone the long word "обслуживания" must fit beside two buttons. */
    @media (max-width: 359px) {
      :host {
        --font-size: 18px;
        --line-height: 22px;
        --padding: 0 4px;
      }
    }
    /* When the phone's font size is very large, the title is smaller, so that its words fit on the screen. */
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
