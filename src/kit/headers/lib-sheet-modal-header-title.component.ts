import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'lib-sheet-modal-header-title',
  template: `<ng-content />`,
  host: { role: 'heading', 'aria-level': '2' },
  styles: `
    :host {
      max-width: 100%;
      font-size: var(--text-title-size);
      font-weight: 600;
      line-height: var(--text-title-line);
      text-align: center;
      white-space: nowrap;
      overflow: hidden;
      text-overflow: ellipsis;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSheetModalHeaderTitleComponent {}
