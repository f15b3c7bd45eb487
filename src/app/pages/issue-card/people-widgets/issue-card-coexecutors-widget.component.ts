import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { injectOwnPart } from '@app/services/issues/own-part';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import type { Outcome } from '@kit/http/outcome';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { UsersIconComponent } from '@kit/icons/users-icon.component';
import { UsersOutlineIconComponent } from '@kit/icons/users-outline-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';

/** The ticket's co-executors. The agent can join, leave and edit them. */
@Component({
  selector: 'app-issue-card-coexecutors-widget',
  imports: [
    AsyncPipe,
    CachedImagePreviewPipe,
    LibActionWidgetComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  template: `
    <lib-action-widget
      class="surface-card"
      [title]="'pages.issue-card.coexecutors' | translate"
      [actionIcon]="own.isCoexecutor() ? UsersIcon : UsersOutlineIcon"
      [actionActive]="canUpdateCoexecutors() && !own.isAssignee()"
      [secondaryActionIcon]="EditIcon"
      [secondaryActionActive]="canUpdateCoexecutors()"
      [filled]="own.isCoexecutor()"
      [valuePresent]="coexecutors().length > 0"
      (actionClicked)="toggleSelfAsCoexecutor()"
      (secondaryActionClicked)="changeCoexecutors()"
    >
      @for (coexecutor of coexecutors(); track coexecutor.id) {
        <lib-user-with-group
          [user]="coexecutor.user"
          [group]="coexecutor.group"
          [avatarOverride]="coexecutor.user.avatar_url | cachedImagePreview | async"
        />
      }
    </lib-action-widget>
  `,
  styleUrl: './people.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardCoexecutorsWidgetComponent {
  private readonly alertService = inject(AlertService);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vm = inject(IssueCardViewModel);

  protected readonly UsersIcon = UsersIconComponent;
  protected readonly UsersOutlineIcon = UsersOutlineIconComponent;
  protected readonly EditIcon = PenOutline24IconComponent;

  private readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly coexecutors = computed(() => this.issue()?.coexecutors ?? []);
  protected readonly canUpdateCoexecutors = computed(() =>
    this.permissionsService.hasPermission('update_coexecutors', this.issue()),
  );
  protected readonly own = injectOwnPart(this.issue);
  private readonly ownRecord = computed(() =>
    this.coexecutors().find(({ user }) => user.id === this.currentUserProvider.user?.id),
  );

  protected async toggleSelfAsCoexecutor(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await (this.own.isCoexecutor() ? this.removeSelfFromCoexecutors() : this.setSelfAsCoexecutor());
  }

  protected async changeCoexecutors(): Promise<void> {
    const issue = await this.vm.issueToEdit();
    if (!issue) return;
    const { CoexecutorsModalComponent } = await import('./coexecutors-modal.component');
    await this.modalPages.open(CoexecutorsModalComponent, {
      issueSequentialId: issue.sequential_id,
      assigneeId: issue.assignee_id,
      coexecutors: issue.coexecutors ?? [],
    });
  }

  private setSelfAsCoexecutor(): Promise<void> {
    const coexecutor = { user_id: this.currentUserProvider.user?.id, group_id: null };
    return this.change(() =>
      this.issuesRepository.createCoexecutor(this.vm.issueSequentialId, { coexecutor }),
    );
  }

  private async removeSelfFromCoexecutors(): Promise<void> {
    const recordId = this.ownRecord()?.id;
    // The card is out of date, so load the ticket again.
    if (!recordId) return this.vm.loadIssue();
    await this.change(() => this.issuesRepository.destroyCoexecutor(this.vm.issueSequentialId, recordId));
  }

  private async change(send: () => Promise<Outcome>): Promise<void> {
    const outcome = await this.loaderProvider.during(send);
    if (outcome.kind === 'refused') await this.alertService.showDefaultError(outcome.reasons);
  }
}
