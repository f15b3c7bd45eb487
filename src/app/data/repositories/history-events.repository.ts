import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { SessionMap } from '@app/core/session/session-map';
import {
  type CreatedCommentAnswer,
  HistoryEventsApiSource,
  type HistoryEventsPage,
} from '@app/data/api-sources/history-events.api-source';
import { PreloadHistoryEventsApiSource } from '@app/data/api-sources/preload-history-events.api-source';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import type { HistoryEvent, HistoryEventAttachment } from '@app/models/history-event';
import type { Issue } from '@app/models/issue';
import type { HttpClientRequestOptions } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import type { Observable } from 'rxjs';
import { IssueChanges } from './issue-changes';
import { LiveTicketCollections } from './live-ticket-collections';
import { ServerOrLocal } from './server-or-local';

export interface IssueHistoryEventsCollection {
  /** The newest event comes first. */
  collection: HistoryEvent[];
  isLastPage: boolean;
  nextPageFromDate?: string | null;
  /** The events are the phone's copy. */
  showsStoredCopy: boolean;
}

const WITHOUT_FILE_EVENTS = { filters: { contain_files: false } };
/** As many events as fit on the screen. */
const SEEN_AT_ONCE = 8;

/** The conversation about a ticket, loaded from the newest event on. */
@Injectable({ providedIn: 'root' })
export class HistoryEventsRepository extends LiveTicketCollections<IssueHistoryEventsCollection> {
  private readonly apiSource = inject(HistoryEventsApiSource);
  private readonly dbSource = inject(HistoryEventsDbSource);
  private readonly networkService = inject(NetworkService);
  private readonly preloadApiSource = inject(PreloadHistoryEventsApiSource);
  private readonly issueChanges = inject(IssueChanges);
  private readonly serverOrLocal = inject(ServerOrLocal);

  private readonly deletedFiles = new SessionMap<number, true>();

  protected readonly EMPTY_COLLECTION = {
    collection: [],
    isLastPage: false,
    nextPageFromDate: undefined,
    showsStoredCopy: false,
  };

  /**
   * Loads the newest events before the agent opens the page. A failure is not told, since the page loads them again.
   */
  async loadAhead(issueNumber: number): Promise<void> {
    if (!this.stateOf(issueNumber) && this.networkService.hasConnection()) await this.loadUnseen(issueNumber);
  }

  /** Begins with the newest events that are known. The server's next answer replaces them. */
  openHistory(issueNumber: number): Observable<IssueHistoryEventsCollection> {
    const { collection, isLastPage } = this.stateOf(issueNumber) ?? this.EMPTY_COLLECTION;
    this.initializeCollectionForIssue(issueNumber);
    this.publish(issueNumber, {
      collection: collection.slice(0, SEEN_AT_ONCE),
      isLastPage: isLastPage && !collection.length,
    });
    return this.collectionsSubjects$.get(issueNumber)!;
  }

  /** Returns whether the next page was loaded. */
  loadHistoryEvents(issueNumber: number): Promise<boolean> {
    const fromDate = this.stateOf(issueNumber)?.nextPageFromDate ?? undefined;
    return this.loadEvents(issueNumber, { fromDate, waitsForServer: !!fromDate });
  }

  /** Loads the history again. Returns whether that worked; otherwise the history stays. */
  refreshEvents(issueNumber: number): Promise<boolean> {
    return this.loadEvents(issueNumber, { waitsForServer: this.eventsOf(issueNumber).length > 0 });
  }

  /** For a comment that has reached the server although its answer got lost. */
  async loadNewest(issueNumber: number): Promise<void> {
    await (this.isShown(issueNumber) ? this.refreshEvents(issueNumber) : this.loadUnseen(issueNumber));
  }

  async addComment(
    issueNumber: number,
    body: object,
    options?: HttpClientRequestOptions,
  ): Promise<Outcome<CreatedCommentAnswer>> {
    const raised = await this.issueChanges.counter(issueNumber);
    return this.serverOrLocal.change(
      () => this.apiSource.createCommentHistoryEvent(issueNumber, body, options),
      async ({ historyEvent, alreadyExecuted }) => {
        // An earlier try has made the comment, but its answer got lost: load the event that the agent waits for.
        if (alreadyExecuted) return this.loadNewest(issueNumber);
        if (!historyEvent) return;
        await this.addEvent(issueNumber, historyEvent, (issue) => ({
          comments_count: raised(issue, 'comments_count', 1),
          history_events_count: raised(issue, 'history_events_count', 1),
        }));
      },
    );
  }

  async deleteAttachment(issueNumber: number, eventId: number, attachmentId: number): Promise<void> {
    await this.serverOrLocal.delete(
      () => this.apiSource.deleteAttachment(issueNumber, eventId, attachmentId),
      () => this.takeOutAttachment(issueNumber, attachmentId),
    );
  }

  /** Takes a deleted file out of all screens, together with a message that was nothing but this file. */
  async takeOutAttachment(issueNumber: number, attachmentId: number): Promise<void> {
    this.deletedFiles.set(attachmentId, true);
    const hasIt = ({ attachments }: HistoryEvent) => attachments?.some(({ id }) => id === attachmentId);
    const event =
      this.eventsOf(issueNumber).find(hasIt) ??
      (await this.dbSource.getHistoryEvents(issueNumber))?.find(hasIt);
    if (!event) return;
    const left = this.leftOf(event);
    if (left) return this.replaceEvent(issueNumber, left);
    this.publish(issueNumber, {
      collection: this.eventsOf(issueNumber).filter(({ id }) => id !== event.id),
    });
    await this.dbSource.removeHistoryEvent(event.id);
  }

  /** Loads the files that a page left out of an event with many files. */
  async loadMoreAttachments(issueNumber: number, eventId: number): Promise<void> {
    await this.serverOrLocal.readServer(
      () => this.apiSource.loadAttachments(issueNumber, eventId),
      async ({ attachments }: { attachments?: HistoryEventAttachment[] }) => {
        const event = this.eventsOf(issueNumber).find(({ id }) => id === eventId);
        if (!attachments || !event) return;
        await this.replaceEvent(issueNumber, {
          ...event,
          attachments: [...(event.attachments ?? []), ...attachments],
        });
      },
    );
  }

  /** Shown after storing it: until then the comment stands there as a queued one. */
  private async addEvent(
    issueNumber: number,
    event: HistoryEvent,
    counts: (issue: Issue) => Partial<Issue>,
  ): Promise<void> {
    const { ended } = this.session;
    const hasGapBefore = !this.isUpToDate(issueNumber);
    try {
      await this.dbSource.addHistoryEvents(issueNumber, [{ ...event, hasGapBefore }]);
      await this.issueChanges.changedPartly(issueNumber, counts);
    } finally {
      const others = this.eventsOf(issueNumber).filter(({ id }) => id !== event.id);
      // Nobody knows what others have written just before.
      const added = { ...event, hasGapBefore: true };
      if (!ended.aborted) this.publish(issueNumber, { collection: newestFirst([added, ...others]) });
    }
  }

  /** Reports no failure, since the agent is on another page. */
  private async loadUnseen(issueNumber: number): Promise<void> {
    await this.serverOrLocal.readServer(
      async () => (await this.preloadApiSource.getHistoryEvents(issueNumber, WITHOUT_FILE_EVENTS)).data,
      async (page) => {
        if (!Array.isArray(page.historyEvents) || this.isShown(issueNumber)) return;
        this.initializeCollectionForIssue(issueNumber);
        await this.takePage(issueNumber, page, new Set());
      },
    );
  }

  private async loadEvents(
    issueNumber: number,
    { fromDate, waitsForServer }: { fromDate?: string; waitsForServer: boolean },
  ): Promise<boolean> {
    const shown = new Set(this.eventsOf(issueNumber).map(({ id }) => id));
    const params = { ...WITHOUT_FILE_EVENTS, ...(fromDate && { from_date: fromDate }) };
    const answer = await this.serverOrLocal.call({
      apiCall: async () => {
        const page = await this.apiSource.getHistoryEvents(issueNumber, params);
        // The server writes null for an empty list. An answer that lacks the list is no page of it.
        return page?.historyEvents === undefined ? undefined : page;
      },
      saver: (page) => this.takePage(issueNumber, page, shown, fromDate),
      fallback: () => this.dbSource.getHistoryEvents(issueNumber),
      waitsForServer,
      // An empty copy counts, so that a first comment can be written at once.
      knowsEmpty: true,
      withToast: true,
    });
    if (Array.isArray(answer)) this.showCopy(issueNumber, answer, shown);
    return Boolean(answer);
  }

  private async takePage(
    issueNumber: number,
    answer: HistoryEventsPage,
    shown: ReadonlySet<number>,
    fromDate?: string,
  ): Promise<void> {
    const page = { ...answer, historyEvents: this.withoutDeletedFiles(answer.historyEvents) };
    this.showPage(issueNumber, page, shown, fromDate);
    await this.dbSource.addHistoryPage(issueNumber, page, !!fromDate);
  }

  /** Takes out files that were deleted while the page was loading, and events that were nothing but such a file. */
  withoutDeletedFiles(events: readonly HistoryEvent[] | null): HistoryEvent[] {
    return (events ?? []).flatMap((event) => this.leftOf(event) ?? []);
  }

  private leftOf(event: HistoryEvent): HistoryEvent | undefined {
    const attachments = event.attachments ?? [];
    const left = attachments.filter(({ id }) => !this.deletedFiles.get(id));
    const deleted = attachments.length - left.length;
    if (!deleted) return event;
    const count = Math.max(left.length, (event.attachmentsCount ?? 0) - deleted);
    const isLeft = count > 0 || event.type === 'AddCommentEvent';
    return isLeft ? { ...event, attachments: left, attachmentsCount: count } : undefined;
  }

  /** The server's page replaces the copy if it still comes. */
  private showCopy(issueNumber: number, events: HistoryEvent[], shown: Set<number>): void {
    events.forEach(({ id }) => shown.add(id));
    this.publish(issueNumber, {
      collection: newestFirst(events),
      isLastPage: true,
      nextPageFromDate: undefined,
      showsStoredCopy: true,
    });
  }

  /** Keeps comments that were sent while the page was loading. A next page is dropped when a newer load has begun. */
  private showPage(
    issueNumber: number,
    { historyEvents, isLastPage, fromDate: nextPageFromDate }: HistoryEventsPage,
    shown: ReadonlySet<number>,
    fromDate?: string,
  ): void {
    if (fromDate && this.stateOf(issueNumber)?.nextPageFromDate !== fromDate) return;
    const ids = new Set(historyEvents.map(({ id }) => id));
    const followsPage = fromDate || isLastPage ? new Set() : this.following(issueNumber, ids);
    const isKept = (event: HistoryEvent) =>
      fromDate ? !isAmong(historyEvents, event) : !shown.has(event.id) || followsPage.has(event.id);
    const kept = this.eventsOf(issueNumber).filter((event) => !ids.has(event.id) && isKept(event));
    const collection = newestFirst([...kept, ...historyEvents]);
    this.publish(issueNumber, { collection, isLastPage, nextPageFromDate, showsStoredCopy: false });
  }

  /**
   * Older events that follow the newest page without a gap. They stay when it is loaded again, since the agent may be
   * reading there; the next pages replace them.
   */
  private following(issueNumber: number, page: ReadonlySet<number>): Set<number> {
    const { collection, showsStoredCopy } = this.stateOf(issueNumber) ?? this.EMPTY_COLLECTION;
    const end = collection.findLastIndex(({ id }) => page.has(id));
    const older = end < 0 ? [] : collection.slice(end);
    const gap = older.findIndex(({ hasGapBefore }) => hasGapBefore ?? showsStoredCopy);
    return new Set((gap < 0 ? older : older.slice(0, gap + 1)).map(({ id }) => id));
  }

  private async replaceEvent(issueNumber: number, event: HistoryEvent): Promise<void> {
    const collection = this.eventsOf(issueNumber).map((other) => (other.id === event.id ? event : other));
    this.publish(issueNumber, { collection });
    await this.dbSource.addHistoryEvents(issueNumber, [event]);
  }

  private isShown(issueNumber: number): boolean {
    return !!this.collectionsSubjects$.get(issueNumber)?.observed;
  }

  /** Whether the server has sent the newest events since the agent opened the conversation. */
  private isUpToDate(issueNumber: number): boolean {
    const { showsStoredCopy, isLastPage, nextPageFromDate } =
      this.stateOf(issueNumber) ?? this.EMPTY_COLLECTION;
    return !showsStoredCopy && (isLastPage || !!nextPageFromDate);
  }

  private eventsOf(issueNumber: number): HistoryEvent[] {
    return this.stateOf(issueNumber)?.collection ?? [];
  }
}

/** Whether an event would stand in the middle of a page. The server no longer has one that is missing there. */
const isAmong = (page: readonly HistoryEvent[], { createdAt }: HistoryEvent): boolean =>
  page.some((newer) => Date.parse(newer.createdAt) > Date.parse(createdAt)) &&
  page.some((older) => Date.parse(older.createdAt) < Date.parse(createdAt));

const newestFirst = (events: HistoryEvent[]): HistoryEvent[] =>
  [...events].sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt));
