import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, type Type } from '@angular/core';
import type { IssueEvent } from '@app/models/issue-with-events';
import { AddContactComment24IconComponent } from '@kit/icons/add-contact-comment-24-icon.component';
import { AddEmployeeComment24IconComponent } from '@kit/icons/add-employee-comment-24-icon.component';
import { AssignIssue24IconComponent } from '@kit/icons/assign-issue-24-icon.component';
import { AttachIconComponent } from '@kit/icons/attach-icon.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { CommentMention24IconComponent } from '@kit/icons/comment-mention-24-icon.component';
import { FineEmojiIconComponent } from '@kit/icons/fine-emoji-icon.component';
import { GreatEmojiIconComponent } from '@kit/icons/great-emoji-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { RemindAboutDeadline24IconComponent } from '@kit/icons/remind-about-deadline-24-icon.component';
import { SadEmojiIconComponent } from '@kit/icons/sad-emoji-icon.component';
import { UnassignIssue24IconComponent } from '@kit/icons/unassign-issue-24-icon.component';
import { UpdateAssignee24IconComponent } from '@kit/icons/update-assignee-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { OwnColorDirective } from '@kit/people/own-color.directive';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';

interface Look {
  icon: Type<BaseIconComponent>;
  tone?: 'sky' | 'warning' | 'faint';
}

const LOOKS: Readonly<Record<string, Look>> = {
  create_issue: { icon: IssuesIconComponent },
  update_assignee: { icon: UpdateAssignee24IconComponent, tone: 'sky' },
  assign_issue: { icon: AssignIssue24IconComponent },
  unassign_issue: { icon: UnassignIssue24IconComponent, tone: 'warning' },
  add_attachment: { icon: AttachIconComponent, tone: 'sky' },
  add_employee_comment: { icon: AddEmployeeComment24IconComponent },
  comment_mention: { icon: CommentMention24IconComponent },
  remind_about_deadline: { icon: RemindAboutDeadline24IconComponent, tone: 'faint' },
  add_contact_comment: { icon: AddContactComment24IconComponent },
};

const FACES: Readonly<Record<string, Type<BaseIconComponent>>> = {
  good: GreatEmojiIconComponent,
  normal: FineEmojiIconComponent,
  bad: SadEmojiIconComponent,
};

/** What a notification is about. Each kind looks different; an unknown kind shows its message. */
@Component({
  selector: 'app-event-content',
  imports: [HumanDatetimePipe, LibBadgeComponent, NgComponentOutlet, OwnColorDirective, TranslatePipe],
  template: `
    @if (look(); as look) {
      <span class="icon" [class]="look.tone"
        ><ng-container [ngComponentOutlet]="look.icon" [ngComponentOutletInputs]="ICON_SIZE"
      /></span>
    }
    <div class="text">
      @switch (event().eventType) {
        @case ('change_status') {
          <lib-badge class="small">{{ 'pages.events.payload.change-status.status' | translate }}</lib-badge>
          {{ 'pages.events.payload.change-status.from' | translate }}
          <lib-badge [ownColor]="payload().status_was_color">{{ payload().status_was }}</lib-badge>
          {{ 'pages.events.payload.change-status.to' | translate }}
          <lib-badge [ownColor]="payload().status_now_color">{{ payload().status_now }}</lib-badge>
        }
        @case ('remind_about_deadline') {
          {{ 'pages.events.payload.remind-about-deadline' | translate }}
          <span class="due">{{ payload().due_date | humanDatetime }}</span>
        }
        @default {
          {{ event().eventMessage }}
          @if (face(); as face) {
            <span class="face"
              ><ng-container [ngComponentOutlet]="face" [ngComponentOutletInputs]="FACE_SIZE"
            /></span>
          }
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      gap: 10px;
      min-width: 0;
    }
    .icon {
      display: grid;
      flex: none;
      place-items: center;
      width: 32px;
      height: 32px;
      border-radius: 50%;
      background: var(--surface-sunken);
      color: var(--accent);
    }
    .sky {
      color: #0284c7;
    }
    .warning {
      color: var(--warning);
    }
    .faint {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    .text {
      min-width: 0;
      padding-top: 6px;
      overflow-wrap: anywhere;
    }
    .face {
      display: inline-flex;
      vertical-align: top;
    }
    .small {
      --badge-background: var(--surface-sunken);
      --badge-color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
      --font-size: var(--text-small-size);
    }
    .due {
      /* Moves the date to the next line as a whole instead of breaking it. */
      display: inline-block;
      color: var(--warning);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventContentComponent {
  readonly event = input.required<IssueEvent>();

  protected readonly ICON_SIZE = { width: 24, height: 24 };
  protected readonly FACE_SIZE = { width: 16, height: 16 };

  /** The values of a notification. They differ by kind, and some kinds have none. */
  protected readonly payload = computed(
    () => (this.event().payload ?? {}) as Record<string, string | undefined>,
  );
  /** The client's rating of the work. */
  protected readonly face = computed(() => {
    const { eventType, payload } = this.event();
    const { value = '' } = (payload?.['rate'] ?? {}) as { value?: string };
    return eventType === 'rate_issue' ? FACES[value] : undefined;
  });
  protected readonly look = computed((): Look | undefined => {
    const face = this.face();
    return face ? { icon: face } : LOOKS[this.event().eventType];
  });
}
