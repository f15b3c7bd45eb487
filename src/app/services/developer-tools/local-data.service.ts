import { inject, Injectable } from '@angular/core';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import { IssueAssigneesDbSource } from '@app/data/db-sources/issue-assignees.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { ServicesDbSource } from '@app/data/db-sources/services.db-source';
import { TimeEntriesDbSource } from '@app/data/db-sources/time-entries.db-source';
import type { DirectorySummary } from '@app/models/directory';
import type { Issue } from '@app/models/issue';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';

/** A stored ticket with the number of its stored parts. */
export interface StoredTicket {
  number: number;
  title: string;
  historyEvents: number;
  checkListItems: number;
  assignees: number;
  services: number;
  nestedIssues: number;
  timeEntries: number;
  attachments: number;
  /** In bytes. */
  attachmentsSize: number;
}

/** Shows developers and testers what the phone keeps for the signed-in agent. */
@Injectable({ providedIn: 'root' })
export class LocalDataService {
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly historyEventsDbSource = inject(HistoryEventsDbSource);
  private readonly checkListItemsDbSource = inject(CheckListItemsDbSource);
  private readonly servicesDbSource = inject(ServicesDbSource);
  private readonly issueAssigneesDbSource = inject(IssueAssigneesDbSource);
  private readonly timeEntriesDbSource = inject(TimeEntriesDbSource);
  private readonly directoriesDbSource = inject(DirectoriesDbSource);
  private readonly issuesCacheService = inject(IssuesCacheService);

  async tickets(): Promise<StoredTicket[]> {
    const [issues] = await this.issuesDbSource.getIssuesWithCount();
    return Promise.all(issues.map((issue) => this.contentsOf(issue)));
  }

  /** Keeps time entries and everything that doesn't belong to a ticket. */
  async clearTickets(): Promise<void> {
    await this.issuesDbSource.clearIssues();
    await this.historyEventsDbSource.clearHistoryEvents();
    await this.checkListItemsDbSource.clearCheckListItems();
    await this.servicesDbSource.clearServices();
    await this.issueAssigneesDbSource.clearAssignees();
    await this.directoriesDbSource.clear();
    this.issuesCacheService.clearCache();
  }

  directories(): Promise<DirectorySummary[]> {
    return this.directoriesDbSource.summaries();
  }

  async directoryItems(code: string): Promise<TreeCollectionItem[]> {
    return (await this.directoriesDbSource.findByCode(code))?.items ?? [];
  }

  removeDirectory(code: string): Promise<void> {
    return this.directoriesDbSource.remove(code);
  }

  private async contentsOf({
    sequential_id: number,
    title,
  }: Pick<Issue, 'sequential_id' | 'title'>): Promise<StoredTicket> {
    const historyEvents = (await this.historyEventsDbSource.getHistoryEvents(number)) ?? [];
    const attachments = historyEvents.flatMap((event) => event.attachments ?? []);
    return {
      number,
      title,
      historyEvents: historyEvents.length,
      checkListItems: this.checkListItemsDbSource.getCheckListItems(number).length,
      assignees: (await this.issueAssigneesDbSource.getIssueAssignees(number)).length,
      services: (await this.servicesDbSource.getIssueServices(number)).length,
      nestedIssues: await this.issuesDbSource.getNestedIssuesCount(number),
      timeEntries: (await this.timeEntriesDbSource.getIssueTimeEntries(number))?.length ?? 0,
      attachments: attachments.length,
      attachmentsSize: attachments.reduce((total, { size }) => total + Number(size ?? 0), 0),
    };
  }
}
