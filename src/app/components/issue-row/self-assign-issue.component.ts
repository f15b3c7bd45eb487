import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { injectLater } from '@app/core/ui/inject-later';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { HandOutlineIconComponent } from '@kit/icons/hand-outline-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** One tap makes the agent the ticket's assignee, the next one ends that. */
@Component({
  selector: 'app-self-assign-issue',
  imports: [HandIconComponent, HandOutlineIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [class.active]="isUserAssignee()"
      [class.muted]="isUserAssignee() && !canUnassignSelf()"
      [attr.aria-pressed]="isUserAssignee()"
      [attr.aria-label]="'components.issue-item.assign-to-me' | translate"
      (click)="assignIssueToMe($event)"
    >
      @if (isUserAssignee()) {
        <hand-icon width="24" height="24" />
      } @else {
        <hand-outline-icon width="24" height="24" />
      }
    </button>
  `,
  styleUrl: './self-action.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelfAssignIssueComponent {
  private readonly networkService = inject(NetworkService);
  private readonly selfAssigneeToggleUseCase = injectLater(() =>
    import('@app/modals/change-assignee/self-assignee-toggle.use-case').then(
      (m) => m.SelfAssigneeToggleUseCase,
    ),
  );

  readonly activitySource = input.required<ActivitySource>();
  readonly issue = input.required<Issue>();
  readonly canUnassignSelf = input(false);
  readonly isUserAssignee = input(false);

  private isBusy = false;

  /** Stopped, since a tap on the card below opens the ticket. */
  async assignIssueToMe(event: Event): Promise<void> {
    event.stopPropagation();
    if (this.isUserAssignee() && !this.canUnassignSelf()) return;
    if (this.isBusy || !this.networkService.hasConnection(true)) return;
    this.isBusy = true;
    try {
      const useCase = await this.selfAssigneeToggleUseCase();
      await useCase.execute(this.issue(), this.activitySource());
    } finally {
      this.isBusy = false;
    }
  }
}
