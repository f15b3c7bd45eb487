import { DOCUMENT, inject, Injectable, signal } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import type { RecordAnswer } from '@app/core/records/record-answer';
import { RecordsToEdit } from '@app/core/records/records-to-edit';
import { ShownRecord } from '@app/core/records/shown-record';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { mergeParameters } from '@app/data/repositories/issue-changes';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { combineLatest, map, type Observable } from 'rxjs';

/**
 * The ticket of one open card. Each card provides its own, since a card can open over another one. It follows all
 * changes made by repositories.
 */
@Injectable()
export class IssueCardViewModel {
  private readonly document = inject(DOCUMENT);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly permissionsService = inject(PermissionsService);
  private readonly recordsToEdit = inject(RecordsToEdit);
  private readonly settingsModel = inject(SettingsModel);

  readonly ticket = new ShownRecord('issue', (number) => this.load(number));
  readonly issue$ = this.ticket.record$;

  issueSequentialId = 0;

  /** False if the card was opened from the map. */
  readonly canShowMapIcon = signal(false);
  readonly canShowMapView = signal(false);
  readonly canSeeRate = signal(false);

  /** The custom parameters that the account shows on cards of this kind of work. */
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
    return this.ticket.record();
  }

  async init(): Promise<void> {
    const opening = this.ticket.open(this.issueSequentialId);
    if (this.issue) this.initVisibilities();
    await this.waitFor(opening);
    this.initVisibilities();
    this.issuesCacheService.addToBasicCache(this.issueSequentialId);
  }

  async loadIssue(): Promise<void> {
    await this.waitFor(this.ticket.load());
  }

  /** Returns false when there is no newer version. The ticket on the screen then stays. */
  getIssue(): Promise<boolean> {
    return this.ticket.load();
  }

  /** Returns the server's latest version, for editors. */
  issueToEdit(): Promise<Issue | null> {
    return this.recordsToEdit.latest(this.ticket);
  }

  /** What an editor sends, with only the agent's own changes to the ticket: see `RecordsToEdit`. */
  ownChanges<Fields extends object>(
    fieldsOf: (issue: Issue) => Fields,
    opened: Fields,
    edited: Fields,
  ): Promise<Fields | null> {
    return this.recordsToEdit.ownChanges(this.ticket, fieldsOf, opened, edited);
  }

  /** The description to send, after the agent has decided about changes by others. */
  ownDescription(opened: string, edited: string): Promise<string | null> {
    return this.recordsToEdit.ownText(this.ticket, descriptionOf, opened, edited);
  }

  /** For forms that only read it. */
  wholeIssue(): Promise<Issue | null> {
    return this.recordsToEdit.whole(this.ticket);
  }

  /** For a changed ticket of which no repository has told. */
  setIssue(issue: Issue): void {
    const parameters = mergeParameters(this.issue?.parameters, issue.parameters);
    this.ticket.set({ ...issue, parameters });
  }

  /** The overlay is used only as long as there is no ticket to read. */
  private waitFor(loading: Promise<boolean>): Promise<boolean> {
    return this.issue ? loading : this.loaderProvider.during(() => loading);
  }

  private async load(number: number): Promise<Reading<RecordAnswer<Issue>>> {
    const reading = await this.issuesRepository.openIssue(number);
    if (reading.value) return reading;
    return { value: await this.issuesRepository.getStoredIssue(number), isCopy: true };
  }

  private initVisibilities(): void {
    this.canShowMapIcon.set(!this.document.querySelector('map > #map:not(.rich-text *)'));
    this.canShowMapView.set(this.permissionsService.hasPermission('show_map_view'));
    this.canSeeRate.set(this.permissionsService.hasPermission('show_rate', this.issue));
  }
}

export const descriptionOf = ({ description }: Issue): string => description ?? '';
