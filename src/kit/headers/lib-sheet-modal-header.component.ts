import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Sides of one width keep the title in the middle, whatever the buttons are. */
@Component({
  selector: 'lib-sheet-modal-header',
  template: `
    <div class="side"><ng-content select="lib-sheet-modal-header-button[left]" /></div>
    <div class="centre"><ng-content select="lib-sheet-modal-header-title" /></div>
    <div class="side end"><ng-content select="lib-sheet-modal-header-button[right]" /></div>
  `,
  styles: `
    :host {
      --side-width: 20vw;
      --side-gap: 8px;
      display: flex;
      align-items: center;
      box-sizing: border-box;
      width: 100%;
      padding: 8px 8px 4px;
      min-height: 48px;
    }
    .side {
      display: flex;
      flex: none;
      align-items: center;
      gap: var(--side-gap);
      min-width: var(--side-width);
    }
    .end {
      justify-content: flex-end;
    }
    .centre {
      display: flex;
      flex: 1;
      justify-content: center;
      min-width: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSheetModalHeaderComponent {}
