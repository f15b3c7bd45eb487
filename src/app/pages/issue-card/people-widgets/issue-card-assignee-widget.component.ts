import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { ChangeAssigneeUseCase } from '@app/modals/change-assignee/change-assignee.use-case';
import { SelfAssigneeToggleUseCase } from '@app/modals/change-assignee/self-assignee-toggle.use-case';
import type { ActivitySource } from '@app/models/activity-source';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { HandOutlineIconComponent } from '@kit/icons/hand-outline-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';

/** Who answers for the ticket. The agent can take it with one tap, and hand it on. */
@Component({
  selector: 'app-issue-card-assignee-widget',
  imports: [
    AsyncPipe,
    CachedImagePreviewPipe,
    LibActionWidgetComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  template: `
    @let ticket = issue();
    <lib-action-widget
      [title]="'pages.issue-card.assignee' | translate"
      [actionIcon]="isUserAssignee() ? HandIcon : HandOutlineIcon"
      [actionActive]="canSetSelfAsAssignee() || canUnassignSelf()"
      [secondaryActionIcon]="EditIcon"
      [secondaryActionActive]="canUpdateAssignee()"
      [filled]="isUserAssignee()"
      [valuePresent]="valuePresent()"
      (actionClicked)="toggleSelfAssignee()"
      (secondaryActionClicked)="changeAssignee()"
    >
      @if (valuePresent()) {
        <lib-user-with-group
          [user]="ticket?.assignee"
          [group]="ticket?.group"
          [avatarOverride]="ticket?.assignee?.avatar_url | cachedImagePreview | async"
        />
      }
    </lib-action-widget>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardAssigneeWidgetComponent {
  private readonly changeAssigneeUseCase = inject(ChangeAssigneeUseCase);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly selfAssigneeToggleUseCase = inject(SelfAssigneeToggleUseCase);
  private readonly vm = inject(IssueCardViewModel);

  private readonly ACTIVITY_SOURCE: ActivitySource = 'mobile_card';
  protected readonly HandIcon = HandIconComponent;
  protected readonly HandOutlineIcon = HandOutlineIconComponent;
  protected readonly EditIcon = PenOutline24IconComponent;

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly valuePresent = computed(() => !!(this.issue()?.assignee ?? this.issue()?.group));
  protected readonly isUserAssignee = computed(() => this.isMe(this.issue()?.assignee));
  protected readonly canUpdateAssignee = computed(() => this.may('update_assignee'));
  protected readonly canUnassignSelf = computed(() => this.isUserAssignee() && this.canUpdateAssignee());
  protected readonly canSetSelfAsAssignee = computed(() => {
    const isConcerned =
      this.isUserAssignee() || !!this.issue()?.coexecutors?.some(({ user }) => this.isMe(user));
    return !isConcerned && (this.canUpdateAssignee() || this.may('set_self_as_assignee'));
  });

  protected async toggleSelfAssignee(): Promise<void> {
    if (this.isUserAssignee() && !this.canUnassignSelf()) return;
    if (this.networkService.hasConnection(true)) await this.change(this.selfAssigneeToggleUseCase);
  }

  protected changeAssignee(): Promise<void> {
    return this.change(this.changeAssigneeUseCase);
  }

  private async change(useCase: ChangeAssigneeUseCase | SelfAssigneeToggleUseCase): Promise<void> {
    const { issue } = this.vm;
    if (issue) await useCase.execute(issue, this.ACTIVITY_SOURCE);
  }

  private isMe(person?: { id: number } | null): boolean {
    return !!person && person.id === this.currentUserProvider.user?.id;
  }

  private may(action: string): boolean {
    return this.permissionsService.hasPermission(action, this.issue());
  }
}
