import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, type Type } from '@angular/core';
import { AddContactComment24IconComponent } from '@kit/icons/add-contact-comment-24-icon.component';
import { AddEmployeeComment24IconComponent } from '@kit/icons/add-employee-comment-24-icon.component';
import { AssignIssue24IconComponent } from '@kit/icons/assign-issue-24-icon.component';
import { AttachIconComponent } from '@kit/icons/attach-icon.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { CommentMention24IconComponent } from '@kit/icons/comment-mention-24-icon.component';
import { GreatEmojiIconComponent } from '@kit/icons/great-emoji-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { RemindAboutDeadline24IconComponent } from '@kit/icons/remind-about-deadline-24-icon.component';
import { SwapHorizontal24IconComponent } from '@kit/icons/swap-horizontal-24-icon.component';
import { UnassignIssue24IconComponent } from '@kit/icons/unassign-issue-24-icon.component';
import { UpdateAssignee24IconComponent } from '@kit/icons/update-assignee-24-icon.component';

const [GREEN, GREY, RED, ORANGE] = ['#5db860', '#8e9eb3', '#fc5e46', '#fe9823'];

const LOOKS: Readonly<Record<string, readonly [Type<BaseIconComponent>, color: string]>> = {
  create_issue: [IssuesIconComponent, GREEN],
  add_attachment: [AttachIconComponent, GREEN],
  comment_mention: [CommentMention24IconComponent, GREEN],
  rate_issue: [GreatEmojiIconComponent, GREEN],
  add_contact_comment: [AddContactComment24IconComponent, GREEN],
  add_employee_comment: [AddEmployeeComment24IconComponent, GREEN],
  update_assignee: [UpdateAssignee24IconComponent, GREY],
  change_status: [SwapHorizontal24IconComponent, GREY],
  assign_issue: [AssignIssue24IconComponent, RED],
  remind_about_deadline: [RemindAboutDeadline24IconComponent, RED],
  unassign_issue: [UnassignIssue24IconComponent, ORANGE],
};

/** The icon for a kind of notification. Unknown kinds have none. */
@Component({
  selector: 'event-icon',
  imports: [NgComponentOutlet],
  host: { '[style.color]': 'look()?.[1]' },
  template: `
    @if (look(); as look) {
      <ng-container [ngComponentOutlet]="look[0]" [ngComponentOutletInputs]="SIZE" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      width: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventIconComponent {
  readonly eventType = input.required<string>();

  protected readonly SIZE = { width: 24, height: 24 };
  protected readonly look = computed(() => LOOKS[this.eventType()]);
}
