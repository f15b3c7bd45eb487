import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { IssueStatus } from '@app/models/issue-status';
import { textColorOn } from '@kit/colors/text-color-on';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';

/** A status in its own colour. */
@Component({
  selector: 'app-status-badge',
  imports: [LibBadgeComponent],
  template: `
    <lib-badge [style.--badge-background]="status().color" [style.--badge-color]="textColor()">
      <ng-content>{{ status().name }}</ng-content>
    </lib-badge>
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

  protected readonly textColor = computed(() => textColorOn(this.status().color));
}
