import { ChangeDetectionStrategy, Component } from '@angular/core';

/** An icon, what it stands for and an icon at the end. */
@Component({
  selector: 'app-item-row',
  template: `
    <div class="left-icon"><ng-content select="[left-icon]" /></div>
    <div class="content"><ng-content select="[content]" /></div>
    <div class="right-icon"><ng-content select="[right-icon]" /></div>
  `,
  styles: `
    :host {
      --left-icon-width: 20px;
      --left-icon-gap: 10px;
      --left-icon-align: center;
      --right-icon-gap: 10px;
      --row-gap: 8px;
      display: flex;
      margin-bottom: var(--row-gap);
    }
    .left-icon {
      display: flex;
      flex: none;
      align-items: center;
      align-self: var(--left-icon-align);
      min-width: var(--left-icon-width);
      margin-inline-end: var(--left-icon-gap);
    }
    .content {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .right-icon {
      flex: none;
      margin-inline-start: auto;
    }
    .right-icon:not(:empty) {
      padding-inline-start: var(--right-icon-gap);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemRowComponent {}
