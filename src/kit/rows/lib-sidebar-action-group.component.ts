import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LibActionItemComponent } from './lib-action-item.component';

@Component({
  selector: 'lib-sidebar-action-group',
  imports: [LibActionItemComponent],
  template: `
    <lib-action-item class="menu-item group-title" role="heading" aria-level="2" tabindex="-1">
      <ng-content select="[icon]" ngProjectAs="[left]" />
      <ng-content select="[title]" ngProjectAs="[left]" />
    </lib-action-item>
    <div class="nested"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
    }
    .group-title {
      pointer-events: none;
    }
    /* The line that connects the nested rows starts below the middle of the group's icon. */
    .nested {
      padding-left: calc(var(--card-padding) + 12px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSidebarActionGroupComponent {}
