import { DOCUMENT, inject, Injectable, signal } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import { IssuesListViewModel } from '@app/pages/issues/issues-list.view-model';
import { mergeParameters } from '@app/services/issues/use-cases/collections-helpers';
import { CacheLevel } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { BehaviorSubject, combineLatest, map, type Observable } from 'rxjs';

/**
 * The ticket of one open card. Every page of a card provides its own, for a card can open over another; whoever
 * changes the ticket hands the answered one back by `setIssue`.
 */
@Injectable()
export class IssueCardViewModel {
  private readonly document = inject(DOCUMENT);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly issuesListViewModel = inject(IssuesListViewModel);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly permissionsService = inject(PermissionsService);
  private readonly settingsModel = inject(SettingsModel);

  private readonly latestIssue = new BehaviorSubject<Issue | null>(null);
  readonly issue$ = this.latestIssue.asObservable();

  private version = 0;
  private shownVersion = 0;

  issueSequentialId = 0;

  /** There is nothing to show, and the agent can try again. */
  readonly hasFailed = signal(false);
  /** The server gave nothing, so the agent works with what was kept of the ticket. */
  readonly showsKeptCopy = signal(false);

  /** A card that was opened from the map offers no way back to it. */
  readonly canShowMapIcon = signal(false);
  readonly canShowMapView = signal(false);
  readonly canSeeRate = signal(false);

  /** The custom parameters that the account shows on the cards of this work type. */
  readonly filteredIssueAttributes$: Observable<CustomParameter[]> = combineLatest([
    this.settingsModel.accountSettings$,
    this.issue$,
  ]).pipe(
    map(([settings, issue]) => {
      const shown = (settings?.issue_parameters ?? []).filter(
        ({ employeeVisibility, issueTypeIds }) =>
          employeeVisibility.includes('issue_page') && issueTypeIds.includes(issue?.type.id ?? 0),
      );
      const codes = new Set(shown.map(({ code }) => code));
      return (issue?.parameters ?? []).filter(({ code }) => codes.has(code));
    }),
  );

  get issue(): Issue | null {
    return this.latestIssue.value;
  }

  async init(): Promise<void> {
    await this.loadIssue();
    this.initVisibilities();
    this.issuesCacheService.addToBasicCache(this.issueSequentialId);
  }

  async loadIssue(): Promise<void> {
    // Asked at once: the overlay takes its time to appear.
    const loading = this.getIssue();
    await this.loaderProvider.during(async () => {
      if (await loading) await this.issuesListViewModel.findAndUpdateIssue(this.issue);
      else if (!this.issue) await this.showKeptCopy();
    });
  }

  /** Keeps the ticket that is shown when there is no newer one; false then. */
  async getIssue(): Promise<boolean> {
    const version = ++this.version;
    const issue = await this.issuesRepository.getIssue(this.issueSequentialId);
    if (!issue) return false;
    this.showsKeptCopy.set(false);
    this.publish(issue, version);
    return true;
  }

  setIssue(issue: Issue): void {
    void this.issuesListViewModel.findAndUpdateIssue(issue);
    const parameters = mergeParameters(this.issue?.parameters, issue.parameters);
    this.publish({ ...issue, parameters }, ++this.version);
  }

  private async showKeptCopy(): Promise<void> {
    const isKept = this.issuesCacheService.cache[this.issueSequentialId]?.cacheLevel === CacheLevel.FULL;
    const copy = isKept && (await this.issuesRepository.getStoredIssue(this.issueSequentialId));
    if (copy) this.publish(copy, this.version);
    this.showsKeptCopy.set(!!copy);
    this.hasFailed.set(!copy);
  }

  /** A slow load must not bring back what the agent has changed since it began. */
  private publish(issue: Issue, version: number): void {
    if (version < this.shownVersion) return;
    this.shownVersion = version;
    this.hasFailed.set(false);
    this.latestIssue.next(issue);
  }

  private initVisibilities(): void {
    this.canShowMapIcon.set(!this.document.getElementById('map'));
    this.canShowMapView.set(this.permissionsService.hasPermission('show_map_view'));
    this.canSeeRate.set(this.permissionsService.hasPermission('show_rate', this.issue));
  }
}
