import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NetworkService } from '@app/core/network/network.service';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { SeenRecords } from '@app/core/records/seen-records';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { CheckListProgressCount } from '@app/core/shared/check-list-tree';
import { AlertService } from '@app/core/ui/alert.service';
import { EventsBus } from '@app/core/ui/events-bus';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectRouteNumber } from '@app/core/ui/route-number';
import {
  CheckListItemsRepository,
  type IssueCheckListCollection,
} from '@app/data/repositories/check-list-items.repository';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { CheckListItem } from '@app/models/check-list-item';
import type { Issue } from '@app/models/issue';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { ChecklistItemCheckErrorCode } from '@app/models/offline-actions/error-codes';
import { FollowedActions } from '@app/services/offline-actions/followed-actions.service';
import { IssueStatusChangeHelper } from '@app/services/offline-actions/issue-status-change-helper';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { isGone, type Outcome } from '@kit/http/outcome';
import { distinct, filter, map, mergeMap, type Observable, pairwise, takeWhile, throttleTime } from 'rxjs';

const RELOAD_THROTTLE_MS = 10_000;

/**
 * The check list of one ticket. When a status requires it, only the required points are shown, and the list itself
 * can't be changed.
 */
@Injectable()
export class CheckListPageViewModel {
  readonly STATUS_ACTIVITY_SOURCE: ActivitySource = 'mobile_status_form';
  readonly ISSUE_CARD_ACTIVITY_SOURCE: ActivitySource = 'mobile_card';

  private readonly alertService = inject(AlertService);
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  private readonly eventsBus = inject(EventsBus);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly issueStatusChangeHelper = inject(IssueStatusChangeHelper);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly seenRecords = inject(SeenRecords);
  private readonly signOut = inject(SignedInSession).ended;

  readonly issueSequentialId = injectRouteNumber();
  private readonly statusId = injectRouteNumber('statusId');
  private readonly statusSequentialId = injectRouteNumber('statusSequentialId');
  private readonly currentStatusId = injectRouteNumber('currentStatusId');
  readonly activitySource = this.statusId ? this.STATUS_ACTIVITY_SOURCE : this.ISSUE_CARD_ACTIVITY_SOURCE;

  private readonly loadedIssue = signal<Issue | undefined>(undefined);
  readonly issue = this.loadedIssue.asReadonly();
  readonly canPerformCheckList = computed(() => this.may('perform_check_list'));
  readonly canUpdateCheckList = computed(() => !this.statusId && this.may('update_check_list'));
  readonly canCreateCheckList = computed(() => !this.statusId && this.may('create_check_list'));

  private readonly loading = signal<'running' | 'done' | 'failed'>('running');
  private readonly published = toSignal(this.followCollection(), { requireSync: true });
  readonly items = computed(() => this.published().collection);
  readonly isEmpty = computed(() => this.loading() === 'done' && !this.items().length);
  readonly hasFailed = computed(() => this.loading() === 'failed' && !this.items().length);
  readonly showsStoredCopy = computed(() => this.published().showsStoredCopy && !this.hasFailed());
  /** The ticket already has the progress while the list is loading. */
  readonly checkListProgress = computed(() =>
    this.loading() === 'done' || this.items().length ? this.published().progress : progressOf(this.issue()),
  );

  private readonly uncheckedItemsIds = signal<readonly number[]>([]);
  /** The points that are being unchecked. */
  readonly loadingItemsIds = this.uncheckedItemsIds.asReadonly();

  private readonly checks$ = inject(FollowedActions).all(
    AsyncActionType.CHECKLIST_ITEM_CHECK,
    ({ issueSequentialId }) => issueSequentialId === this.issueSequentialId,
  );
  /** The ticket's queued checks, newest first. */
  readonly pendingChecks = toSignal(
    this.checks$.pipe(map((checks) => checks.filter(({ state }) => state !== AsyncActionState.SUCCESS))),
    { initialValue: [] },
  );

  constructor() {
    reloadWhenUnanswered(async () => (await this.getCheckList()) && !this.showsStoredCopy());
    this.checks$
      .pipe(
        mergeMap((checks) => checks.filter(({ state }) => state === AsyncActionState.SUCCESS)),
        distinct(({ id }) => id),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.outdateIssue());
    this.checks$
      .pipe(
        pairwise(),
        // After a sign-out nothing more is sent.
        takeWhile(() => !this.signOut.aborted),
        mergeMap(([before, now]) => before.filter(({ id }) => !now.some((check) => check.id === id))),
        takeUntilDestroyed(),
      )
      // A failed check may have been of a point that no longer exists.
      .subscribe(({ state }) => {
        if (state === AsyncActionState.ERROR && this.networkService.hasConnection()) void this.getCheckList();
      });
    this.checks$
      .pipe(
        map((checks) => checks.filter(hasMismatched).length),
        pairwise(),
        filter(([before, now]) => now > before),
        throttleTime(RELOAD_THROTTLE_MS),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.getCheckList());
  }

  /** Shows the ticket as its card has it. Returns whether there is a ticket. */
  async init(): Promise<boolean> {
    this.loadedIssue.set(this.seenRecords.get('issue', this.issueSequentialId));
    const issue = await this.issuesRepository.getIssue(this.issueSequentialId);
    if (issue) this.loadedIssue.set(issue);
    if (!this.issue()) this.loading.set('failed');
    return !!this.issue();
  }

  /** Returns whether it was loaded. */
  async getCheckList(): Promise<boolean> {
    const isLoaded = this.statusId ? await this.getRequiredCheckListItems() : await this.getWholeCheckList();
    this.loading.set(isLoaded ? 'done' : 'failed');
    return isLoaded;
  }

  async uncheckCheckListItem({ id }: CheckListItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    this.uncheckedItemsIds.update((ids) => [...ids, id]);
    try {
      await this.sendUncheck(id);
    } finally {
      this.uncheckedItemsIds.update((ids) => ids.filter((unchecked) => unchecked !== id));
    }
  }

  /** Adds or removes items. The overlay stays until the list shows the change, so that the agent doesn't repeat it. */
  async changeList(change: () => Promise<Outcome>): Promise<void> {
    const outcome = await this.loaderProvider.during(async () => {
      const changed = await change();
      if (isGone(changed)) await this.reloadChangedList();
      return changed;
    });
    if (outcome.kind === 'refused') await this.alertService.showDefaultError(outcome.reasons);
  }

  /** Call it after items were added or removed. The ticket's card counts the items too. */
  async reloadChangedList(): Promise<void> {
    this.outdateIssue();
    await this.getCheckList();
  }

  private outdateIssue(): void {
    this.eventsBus.publish('outdated:issue_item');
  }

  private async sendUncheck(id: number): Promise<void> {
    const body = { action_type: 'uncheck', activity_source: this.activitySource };
    const outcome = await this.checkListItemsRepository.performCheckListItem(
      this.issueSequentialId,
      id,
      body,
    );
    if (outcome.kind === 'done') this.outdateIssue();
    if (outcome.kind !== 'refused') return;
    if (outcome.answer?.state_mismatch_error) await this.getCheckList();
    else await this.alertService.showDefaultError(outcome.reasons);
  }

  private async getWholeCheckList(): Promise<boolean> {
    const { issueSequentialId } = this;
    const hasNone = this.issue()?.has_check_list_items === false;
    const items = await this.checkListItemsRepository.getCheckListItems(issueSequentialId, hasNone);
    // A ticket without a check list has nothing to load.
    return !!items && (hasNone || this.checkListItemsRepository.isStored(issueSequentialId));
  }

  private async getRequiredCheckListItems(): Promise<boolean> {
    const { issueSequentialId, currentStatusId, statusId, statusSequentialId } = this;
    const answer = await this.checkListItemsRepository.getRequiredForStatusCheckListItems(
      issueSequentialId,
      statusSequentialId,
      () => this.issueStatusChangeHelper.getOpenRequiredItems(issueSequentialId, currentStatusId, statusId),
    );
    return answer !== undefined;
  }

  private followCollection(): Observable<IssueCheckListCollection> {
    this.checkListItemsRepository.initializeCollectionForIssue(this.issueSequentialId);
    return this.checkListItemsRepository.collectionChangedObservables$.get(this.issueSequentialId)!;
  }

  private may(action: string): boolean {
    const issue = this.issue();
    return !!issue && this.permissionsService.hasPermission(action, issue);
  }
}

const hasMismatched = ({ state, errorCode }: ChecklistItemCheckAsyncAction): boolean =>
  state === AsyncActionState.ERROR && errorCode === ChecklistItemCheckErrorCode.STATE_MISMATCH;

function progressOf(issue: Issue | undefined): CheckListProgressCount {
  const { checkedCount = 0, failedCount = 0, totalCount = 0 } = issue?.check_list_progress ?? {};
  return { checked: checkedCount, failed: failedCount, total: totalCount };
}
