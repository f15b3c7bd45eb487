import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IssueStatus } from '@app/models/issue-status';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { OwnColorDirective } from '@kit/people/own-color.directive';

/** A status in its own colour. */
@Component({
  selector: 'app-status-badge',
  imports: [LibBadgeComponent, OwnColorDirective],
  template: `
    <lib-badge [ownColor]="status().color"
      ><ng-content>{{ status().name }}</ng-content></lib-badge
    >
  `,
  styles: `
    :host {
      display: inline-flex;
      min-width: 0;
    }
    lib-badge {
      --border-radius: var(--radius-badge);
      --badge-padding: 6px 10px;
      --font-size: 13px;
      --badge-content-overflow: hidden;
      --badge-content-white-space: nowrap;
      --badge-content-text-overflow: ellipsis;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusBadgeComponent {
  readonly status = input.required<Pick<IssueStatus, 'name' | 'color'>>();
}
