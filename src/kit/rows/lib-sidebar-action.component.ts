import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibActionItemComponent } from './lib-action-item.component';

@Component({
  selector: 'lib-sidebar-action',
  imports: [LibActionItemComponent],
  template: `
    <lib-action-item class="menu-item" [selected]="selected()">
      <ng-content select="[icon]" ngProjectAs="[left]" />
      <ng-content select="[title]" ngProjectAs="[left]" />
    </lib-action-item>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSidebarActionComponent {
  readonly selected = input(false);
}
