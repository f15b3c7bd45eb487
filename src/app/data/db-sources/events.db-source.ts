import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { replaceRecords, unmarked } from '@app/core/database/stored-records';
import type {
  EventsCollectionPage,
  EventsCounters,
  EventsFilters,
  IssueEvent,
  IssueWithEvents,
} from '@app/models/issue-with-events';
import { firstValueFrom } from 'rxjs';

const ISSUES_PER_PAGE = 10;
const ISSUES_KEPT = 20 * ISSUES_PER_PAGE;

/** The phone's copy of the notifications feed: tickets with those of their events that pass the filters. */
@Injectable({ providedIn: 'root' })
export class EventsDbSource {
  private readonly db = inject(DbService);

  getIssuesWithEvents(page: number, filters: EventsFilters): EventsCollectionPage<IssueWithEvents> {
    const events = this.newestEvents().filter((event) => passes(event, filters));
    const issueIds = new Set(events.map(({ issueId }) => issueId));
    const issues = this.newestIssues().filter(({ id }) => issueIds.has(id));
    const start = (page - 1) * ISSUES_PER_PAGE;
    const data = issues.slice(start, start + ISSUES_PER_PAGE).map((issue) => {
      const ownEvents = events.filter(({ issueId }) => issueId === issue.id);
      return { ...issue, events: ownEvents, filteredEventsCount: ownEvents.length };
    });
    return {
      data,
      totalCount: events.length,
      isLastPage: page >= Math.ceil(issues.length / ISSUES_PER_PAGE),
    };
  }

  getIssueEvents(issueId: number): IssueEvent[] {
    return this.newestEvents().filter((event) => event.issueId === issueId);
  }

  saveIssuesWithEvents(issues: readonly IssueWithEvents[]): void {
    replaceRecords(this.db.issuesWithEventsCollection, issues);
  }

  saveEvents(events: readonly IssueEvent[]): void {
    replaceRecords(this.db.eventsCollection, events);
  }

  /** Nobody scrolls that far without a network, and the store reads and writes its file as a whole. */
  forgetOldest(): void {
    if (!this.db.isLoaded) return;
    const kept = new Set(
      this.newestIssues()
        .map(({ id }) => id)
        .slice(0, ISSUES_KEPT),
    );
    const oldIssues = this.db.issuesWithEventsCollection.where(({ id }) => !kept.has(id));
    const oldEvents = this.db.eventsCollection.where(({ issueId }) => !kept.has(issueId));
    // Removing nothing would rewrite the whole file.
    if (oldIssues.length) this.db.issuesWithEventsCollection.remove(oldIssues);
    if (oldEvents.length) this.db.eventsCollection.remove(oldEvents);
  }

  async getCounts(): Promise<EventsCounters> {
    if (!this.db.isLoaded) await firstValueFrom(this.db.collectionsInitiated);
    const events = this.newestEvents();
    return {
      unviewedEventsExists: false,
      unreadEventsCount: events.filter((event) => passes(event, { unread: true })).length,
      executableEventsCount: events.filter((event) => passes(event, { executable: true })).length,
    };
  }

  private newestEvents(): IssueEvent[] {
    if (!this.db.isLoaded) return [];
    return this.db.eventsCollection.chain().simplesort('createdAt', true).data().map(unmarked);
  }

  private newestIssues(): IssueWithEvents[] {
    const newest = ({ events }: IssueWithEvents) => events[0]?.createdAt ?? '';
    return this.db.issuesWithEventsCollection
      .chain()
      .sort((a, b) => newest(b).localeCompare(newest(a)))
      .data()
      .map(unmarked);
  }
}

function passes({ read, executionState }: IssueEvent, filters: EventsFilters): boolean {
  const { unread, executable, completed } = filters;
  if (!unread && !executable && !completed) return true;
  return Boolean(
    (unread && !read) ||
    (executable && executionState === 'executable') ||
    (completed && executionState === 'completed'),
  );
}
