import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { ChangeAssigneeUseCase } from '@app/modals/change-assignee/change-assignee.use-case';
import { SelfAssigneeToggleUseCase } from '@app/modals/change-assignee/self-assignee-toggle.use-case';
import type { ActivitySource } from '@app/models/activity-source';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { injectOwnPart } from '@app/services/issues/own-part';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { HandOutlineIconComponent } from '@kit/icons/hand-outline-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';

/** The ticket's assignee, with a button for the agent themselves. */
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
      class="surface-card"
      [title]="'pages.issue-card.assignee' | translate"
      [actionIcon]="own.isAssignee() ? HandIcon : HandOutlineIcon"
      [actionActive]="own.canTake() || own.canHandOn()"
      [secondaryActionIcon]="EditIcon"
      [secondaryActionActive]="canUpdateAssignee()"
      [filled]="own.isAssignee()"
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
  protected readonly own = injectOwnPart(this.issue);
  protected readonly canUpdateAssignee = computed(() =>
    this.permissionsService.hasPermission('update_assignee', this.issue()),
  );

  protected async toggleSelfAssignee(): Promise<void> {
    if (this.own.isAssignee() && !this.own.canHandOn()) return;
    if (this.networkService.hasConnection(true)) await this.change(this.selfAssigneeToggleUseCase);
  }

  protected changeAssignee(): Promise<void> {
    return this.change(this.changeAssigneeUseCase);
  }

  private async change(useCase: ChangeAssigneeUseCase | SelfAssigneeToggleUseCase): Promise<void> {
    const { issue } = this.vm;
    if (issue) await useCase.execute(issue, this.ACTIVITY_SOURCE);
  }
}
