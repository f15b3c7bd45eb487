import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { injectLater } from '@app/core/ui/inject-later';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { FollowedActions } from '@app/services/offline-actions/followed-actions.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { distinctUntilChanged, map, switchMap } from 'rxjs';
import { StatusButtonComponent } from './status-button.component';

/** The top row of a ticket, in lists and on its card. It also shows a queued change of the status. */
@Component({
  selector: 'app-item-header',
  imports: [LibBadgeComponent, LockIconComponent, StatusButtonComponent],
  template: `
    @if (issue().type.inner) {
      <lib-badge class="number"><lock-icon width="16" height="16" /></lib-badge>
    }
    <lib-badge class="number">{{ issue().sequential_id }}</lib-badge>
    <app-status-button
      [status]="actualStatus()"
      [issueSequentialId]="issue().sequential_id"
      [canChangeStatus]="canChangeStatus()"
      [loading]="isStatusFormLoading()"
      [asyncAction]="asyncAction()"
      (statusSelected)="statusSelected($event)"
    />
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
    app-status-button {
      margin-left: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemHeaderComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly openStatusModalUseCase = injectLater(() =>
    import('@app/modals/status-form/open-status-modal.use-case').then((m) => m.OpenStatusModalUseCase),
  );
  private readonly permissionsService = inject(PermissionsService);

  readonly issue = input.required<Issue>();
  readonly activitySource = input.required<ActivitySource>();

  protected readonly canChangeStatus = computed(() =>
    this.permissionsService.hasPermission('update_status', this.issue()),
  );
  protected readonly isStatusFormLoading = signal(false);
  protected readonly actualStatus = linkedSignal(() => this.issue().status);
  protected readonly asyncAction = signal<IssueStatusChangeAsyncAction | undefined>(undefined);

  constructor() {
    const followed = inject(FollowedActions);
    toObservable(this.issue)
      .pipe(
        map(({ sequential_id }) => sequential_id),
        distinctUntilChanged(),
        switchMap((number) =>
          followed.newest(
            AsyncActionType.ISSUE_STATUS_CHANGE,
            ({ issueSequentialId }) => issueSequentialId === number,
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((action) => this.follow(action));
  }

  protected async statusSelected(status: IssueStatus): Promise<void> {
    this.isStatusFormLoading.set(true);
    try {
      const useCase = await this.openStatusModalUseCase();
      await useCase.execute(this.issue(), status, this.activitySource());
    } finally {
      this.isStatusFormLoading.set(false);
    }
  }

  /** A successful change is taken over only when no other change of the ticket's status waits. */
  private follow(action: IssueStatusChangeAsyncAction | undefined): void {
    const previous = this.asyncAction();
    this.asyncAction.set(action);
    if (!action && previous?.state === AsyncActionState.SUCCESS) void this.adoptResult(previous);
  }

  private async adoptResult(action: IssueStatusChangeAsyncAction): Promise<void> {
    // The answer to a repeated request lacks the ticket.
    const issue =
      action.executeResult?.updatedIssue ??
      (await this.issuesRepository.getLatestIssue(action.issueSequentialId));
    if (!issue || this.destroyRef.destroyed || issue.sequential_id !== this.issue().sequential_id) return;
    this.actualStatus.set(issue.status);
  }
}
