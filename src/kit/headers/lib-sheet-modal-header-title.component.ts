import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'lib-sheet-modal-header-title',
  template: `<ng-content />`,
  host: { role: 'heading', 'aria-level': '2' },
  styles: `
    /* Shows two lines at most, like the title of a page. */
    :host {
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      max-width: 100%;
      font-size: var(--text-title-size);
      font-weight: 600;
      line-height: var(--text-title-line);
      text-align: center;
      overflow: hidden;
      overflow-wrap: anywhere;
      text-wrap: balance;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSheetModalHeaderTitleComponent {}
