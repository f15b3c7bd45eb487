import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

@Component({
  selector: 'lib-header-wrapper',
  imports: [IonToolbar],
  template: `<ion-toolbar class="toolbar"><ng-content /></ion-toolbar>`,
  styles: `
    :host {
      --toolbar-border-width: 0;
      --toolbar-left-safe-area: 0px;
      --toolbar-right-safe-area: 0px;
      --toolbar-top-safe-area: var(--ion-safe-area-top, 0px);
      --padding: 4px 8px;
      /* A search field has no label above its text, so it is lower than the fields of a form. */
      --field-height: max(var(--tap-target), 2lh);
      display: block;
      container-type: inline-size;
    }
    .toolbar {
      --border-width: var(--toolbar-border-width);
      --min-height: var(--bar-height);
      --padding-top: 0;
      --padding-bottom: 0;
      --padding-start: 0;
      --padding-end: 0;
      padding: var(--toolbar-top-safe-area) var(--toolbar-right-safe-area) 0 var(--toolbar-left-safe-area);
    }
    .toolbar::part(container) {
      padding: var(--padding);
    }
    /* With large letters the buttons at the end move below the title, so that no word of the title is broken. */
    :host(:has(lib-page-title)) .toolbar::part(container) {
      flex-wrap: wrap;
    }
    :host(:has(lib-page-title)) .toolbar::part(content) {
      min-width: min-content;
    }
    :host ::ng-deep ion-buttons[slot='end'] {
      margin-inline-start: auto;
    }
    /* A search field with nothing beside it ends where the cards below do. */
    :host ::ng-deep ion-buttons[slot='end']:empty {
      margin-inline-end: calc(var(--page-edge) - 8px);
    }
    /* As wide as the other buttons of a header, so that all search fields end at the same place. */
    :host ::ng-deep ion-buttons lib-icon-button {
      --width: var(--tap-target);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibHeaderWrapperComponent {}
