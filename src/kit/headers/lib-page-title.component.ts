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
      display: inline-flex;
      align-items: center;
      gap: 8px;
      max-width: 100%;
      box-sizing: border-box;
      padding: var(--padding);
      font-size: var(--font-size);
      font-weight: 650;
      line-height: var(--line-height);
      color: var(--color);
      text-align: start;
      vertical-align: middle;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibPageTitleComponent {}
