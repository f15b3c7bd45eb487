import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { EventsDbSource } from '@app/data/db-sources/events.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { TicketListsDbSource } from '@app/data/db-sources/ticket-lists.db-source';
import { UnusedIssuesDbSource } from '@app/data/db-sources/unused-issues.db-source';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssuesCacheService } from './issues-cache.service';

const TWO_MONTHS = 60 * 24 * 60 * 60_000;

/**
 * Deletes old copies from the phone: tickets that are done and that the agent has not looked at for long. The server
 * still has them.
 */
@Injectable({ providedIn: 'root' })
export class OldCopiesService {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly eventsDbSource = inject(EventsDbSource);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly session = inject(SignedInSession);
  private readonly ticketListsDbSource = inject(TicketListsDbSource);
  private readonly unusedIssuesDbSource = inject(UnusedIssuesDbSource);

  /** Call it after the agent's chosen tickets and queued actions are loaded. */
  async clear(): Promise<void> {
    const { ended } = this.session;
    const longAgo = Date.now() - TWO_MONTHS;
    this.eventsDbSource.forgetOldest();
    for (const ticket of this.ticketListsDbSource.completedBefore(longAgo)) {
      if (!this.isWanted(ticket)) this.ticketListsDbSource.removeTicket(ticket);
    }
    for (const ticket of this.ticketListsDbSource.unusedSince(longAgo)) {
      const issue = await this.issuesDbSource.getIssue(ticket);
      if (ended.aborted) return;
      if (issue?.completed_at && !this.isWanted(ticket)) this.ticketListsDbSource.remove(ticket);
    }
    const used = this.ticketListsDbSource.usedSince(longAgo);
    // After a sign-out it is unknown which tickets are still needed, so nothing more is deleted.
    const isWanted = (ticket: number) => used.has(ticket) || this.isWanted(ticket) || ended.aborted;
    const removed = await this.unusedIssuesDbSource.remove(longAgo, isWanted);
    if (!ended.aborted) removed.forEach((ticket) => this.ticketListsDbSource.remove(ticket));
  }

  private isWanted(ticket: number): boolean {
    const { actionsList } = this.asyncActionsQueue;
    return (
      !!this.issuesCacheService.cache[ticket] ||
      actionsList.some(({ value }) => value.issueSequentialId === ticket)
    );
  }
}
