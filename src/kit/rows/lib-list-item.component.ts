import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'lib-list-item',
  template: `<div class="content"><ng-content /></div>`,
  styles: `
    :host {
      --wrapper-padding: 0 var(--card-padding);
      --content-padding: 8px 0;
      --content-align-items: center;
      --content-justify-content: space-between;
      --content-overflow: hidden;
      display: block;
      padding: var(--wrapper-padding);
    }
    .content {
      /* A long text wraps, so that a short one beside it stays on one line. */
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: minmax(0, max-content);
      gap: 10px;
      padding: var(--content-padding);
      align-items: var(--content-align-items);
      justify-content: var(--content-justify-content);
      overflow: var(--content-overflow);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibListItemComponent {}
