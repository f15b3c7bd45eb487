import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { ActivitySource } from '@app/data/models/activity-source';
import type { Issue } from '@app/data/models/issue';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { StatusBadgeComponent } from './status-badge.component';

/** The top row of a ticket wherever it is shown whole. */
@Component({
  selector: 'app-item-header',
  imports: [LibBadgeComponent, LockIconComponent, StatusBadgeComponent],
  template: `
    @if (isInner()) {
      <lib-badge class="number"><lock-icon width="16" height="16" /></lib-badge>
    }
    <lib-badge class="number">{{ issue().sequential_id }}</lib-badge>
    <app-status-badge class="status" [status]="issue().status" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 6px;
    }
    .number {
      --badge-background: var(--surface-sunken);
      --badge-color: var(--TEXT_FAINT_ON_LIGHT);
      --font-size: var(--text-small-size);
    }
    .status {
      min-width: 0;
      margin-left: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemHeaderComponent {
  readonly issue = input.required<Issue>();
  readonly activitySource = input.required<ActivitySource>();
  /** The ticket as the server answered a change of its status. */
  readonly issueUpdated = output<Issue>();

  protected readonly isInner = computed(() => this.issue().type.inner === true);
}
