import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The header of a sheet: a title between two buttons. */
@Component({
  selector: 'lib-sheet-modal-header',
  template: `
    <div class="side"><ng-content select="lib-sheet-modal-header-button[left]" /></div>
    <div class="centre"><ng-content select="lib-sheet-modal-header-title" /></div>
    <div class="side end"><ng-content select="lib-sheet-modal-header-button[right]" /></div>
  `,
  styles: `
    :host {
      --side-width: 15vw;
      --side-gap: 4px;
      --label-width: 38vw;
      display: grid;
      flex: none;
      grid-template-columns: 1fr minmax(0, auto) 1fr;
      align-items: center;
      box-sizing: border-box;
      width: 100%;
      min-height: var(--bar-height);
      padding: 8px 6px 4px;
    }
    /* Without a title the two buttons share the whole width, each as wide as its label needs. */
    :host(:has(.centre:empty)) {
      --label-width: none;
      display: flex;
      justify-content: space-between;
    }
    .side {
      display: flex;
      align-items: center;
      gap: var(--side-gap);
    }
    .end {
      justify-content: flex-end;
    }
    .centre {
      display: flex;
      justify-content: center;
      max-width: calc(100vw - 2 * var(--side-width));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSheetModalHeaderComponent {}
