import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import { injectOwnPart } from '@app/services/issues/own-part';
import { Hourglass24IconComponent } from '@kit/icons/hourglass-24-icon.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { SelfAssignIssueComponent } from './self-assign-issue.component';
import { SelfObserveIssueComponent } from './self-observe-issue.component';

/** The ticket's times, and buttons to take or follow the ticket. */
@Component({
  selector: 'app-item-footer',
  imports: [Hourglass24IconComponent, HumanDatetimePipe, SelfAssignIssueComponent, SelfObserveIssueComponent],
  template: `
    <div class="times">
      @if (issue().deadline_at; as deadline) {
        <div class="deadline" [class.overdue]="issue().is_overdue">
          <hourglass-24-icon width="20" height="20" />
          <time>{{ deadline | humanDatetime: 'calendar' }}</time>
        </div>
      }
      <time class="created">{{ issue().created_at | humanDatetime: 'calendar' }}</time>
    </div>
    @if (own.canTake() || own.isAssignee()) {
      <app-self-assign-issue
        [issue]="issue()"
        [activitySource]="activitySource()"
        [canUnassignSelf]="own.canHandOn()"
        [isUserAssignee]="own.isAssignee()"
      />
    }
    @if (own.canFollow() || own.isObserver()) {
      <app-self-observe-issue
        [issue]="issue()"
        [activitySource]="activitySource()"
        [isUserObserver]="own.isObserver()"
        [canSetSelfAsObserver]="own.canFollow()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 10px;
    }
    .times {
      flex: 1;
      min-width: 0;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
    .deadline {
      display: flex;
      align-items: center;
      gap: 10px;
      font-weight: 600;
    }
    .overdue {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
    hourglass-24-icon {
      flex: none;
      align-items: center;
      height: 1lh;
      line-height: inherit;
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    .created {
      margin-left: 30px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemFooterComponent {
  readonly issue = input.required<Issue>();
  readonly activitySource = input.required<ActivitySource>();

  protected readonly own = injectOwnPart(this.issue);
}
