import { inject, Injectable, signal, type Type } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { PagedList } from '@app/core/lists/paged-list';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { RecordChanges } from '@app/core/records/record-changes';
import type { Reading } from '@app/core/records/reading';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { type IssuesParams, IssuesRepository } from '@app/data/repositories/issues.repository';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { CurrentUser } from '@app/models/current-user';
import type { Issue } from '@app/models/issue';
import { type PagedCollection } from '@app/models/paged';
import { CollectionsHelpers } from '@app/services/issues/use-cases/collections-helpers';
import { CacheLevel } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { CloudCheck24IconComponent } from '@kit/icons/cloud-check-24-icon.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { RefreshOutline24IconComponent } from '@kit/icons/refresh-outline-24-icon.component';
import { TranslateService } from '@ngx-translate/core';

const SORT_KEY = 'selectedSortByValue';

/** The main list of tickets. Cards that are opened from other places update it too. */
@Injectable({ providedIn: 'root' })
export class IssuesListViewModel {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly collectionsHelpers = inject(CollectionsHelpers);
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly session = inject(SignedInSession);
  private readonly translate = inject(TranslateService);

  readonly ACTIVITY_SOURCE: ActivitySource = 'mobile_table';
  readonly visibleIssueAttributes$ = inject(VisibleIssueAttributesRepository).visibleIssueAttributes$;

  readonly issuesSort = signal(localStorage.getItem(SORT_KEY) ?? 'created_at desc');
  readonly list = new PagedList<Issue>((page) => this.load(page), { by: () => this.request(1) });
  /** The list can be open twice, since the side menu opens pages above others. */
  readonly openPages = new Set<object>();

  private listOf = this.session.ended;
  /** The filters of the latest reload, which may still be on its way. */
  private filteredBy = '';
  private filtering: Promise<unknown> = Promise.resolve();

  constructor() {
    inject(RecordChanges)
      .of('issue')
      .subscribe(({ record }) => void this.findAndUpdateIssue(record));
    reloadWhenUnanswered(() => this.refreshIssues());
  }

  /** Requests the first page before the list opens, since the server takes a while. */
  askAhead(user: CurrentUser): void {
    this.issuesRepository.askAhead(this.request(1, this.filtersRepository.storedRequestValue(user)));
  }

  /** Several open pages show the same rows, so one load serves all. */
  applyFilters(): Promise<unknown> {
    if (this.filteredBy !== this.presentFilters()) this.filtering = this.reloadIssues();
    return this.filtering;
  }

  /** Starts with an empty list when another agent has signed in. */
  async reloadIssues(): Promise<boolean> {
    if (this.listOf.aborted) {
      this.listOf = this.session.ended;
      this.list.clear();
    }
    this.filteredBy = this.presentFilters();
    return this.list.reload();
  }

  /** Like `reloadIssues`, but the agent stays at their place in the list. */
  refreshIssues(): Promise<boolean> {
    return this.listOf.aborted ? this.reloadIssues() : this.list.refresh();
  }

  async changeSortBy(value: string): Promise<void> {
    this.issuesSort.set(value);
    localStorage.setItem(SORT_KEY, value);
    await this.reloadIssues();
  }

  /** If the ticket is not in the list, the list loads again: only the server knows its place. */
  async findAndUpdateIssue(changed: Issue | null | undefined): Promise<void> {
    if (!changed) return;
    const isOwnList = !this.listOf.aborted;
    if (!isOwnList || !this.collectionsHelpers.updateList(this.list, changed)) await this.refreshIssues();
  }

  async showOfflineActionsPopup(event: Event, { sequential_id }: Issue): Promise<void> {
    const cache = this.issuesCacheService;
    const isKept = cache.cache[sequential_id]?.cacheLevel === CacheLevel.FULL;
    const actions = isKept
      ? [
          this.offlineAction('remove-from-cache', DeleteOutline24IconComponent, () =>
            cache.removeFromCache(sequential_id),
          ),
          this.offlineAction('reload-issue-cache', RefreshOutline24IconComponent, () =>
            cache.reloadIssue(sequential_id),
          ),
        ]
      : [
          this.offlineAction('add-to-cache', CloudCheck24IconComponent, () =>
            cache.addToFullCache(sequential_id),
          ),
        ];
    await this.actionsPopoverController.open(event, actions);
  }

  private offlineAction(name: string, icon: Type<BaseIconComponent>, handler: () => void): PopoverAction {
    const title = this.translate.instant(`providers.offline-issues.actions.${name}`) as string;
    return { title, icon, handler };
  }

  private presentFilters(): string {
    return JSON.stringify(this.filtersRepository.presentedForRequestValue());
  }

  private request(page: number, filters = this.filtersRepository.presentedForRequestValue()): IssuesParams {
    const { values: selected_filters, invertedKeys: inverted_values } = filters;
    return { sort_by: this.issuesSort(), page, selected_filters, inverted_values };
  }

  /** Without an answer the phone's copy is shown, unless the list has newer rows. */
  private async load(page: number): Promise<Reading<PagedCollection<Issue>>> {
    const reading = await this.issuesRepository.getIssues(this.request(page), { offersAll: true });
    const { answersFormer } = this.list;
    const hasServerRows = this.list.items().length > 0 && !this.list.showsStoredCopy() && !answersFormer;
    // The copy's rows would not fit the filters and order of the server's.
    const isWaitedFor = hasServerRows && !!reading.later;
    if (isWaitedFor) return { value: await reading.later, isCopy: false };
    if (reading.value || hasServerRows) return reading;
    const copy = await this.issuesRepository.getStoredIssues(page);
    const isWider = this.filtersRepository.selectedCount() > 0;
    return copy.totalCount > 0 ? { value: copy, isCopy: true, isWider } : reading;
  }
}
