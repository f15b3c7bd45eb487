import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibActionItemComponent } from './lib-action-item.component';

@Component({
  selector: 'lib-sidebar-nested-action',
  imports: [LibActionItemComponent],
  template: `
    <lib-action-item class="menu-item" [selected]="selected()">
      <ng-content ngProjectAs="[left]" />
    </lib-action-item>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      padding-left: 10px;
    }
    :host::before,
    :host::after {
      content: '';
      position: absolute;
      left: 0;
      border: 0 solid var(--line);
    }
    :host::before {
      top: 0;
      height: 100%;
      border-left-width: 1px;
    }
    :host(:last-child)::before {
      height: 50%;
    }
    :host::after {
      top: 50%;
      width: 8px;
      border-top-width: 1px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSidebarNestedActionComponent {
  readonly selected = input(false);
}
