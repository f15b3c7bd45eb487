import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import { SessionMap } from '@app/core/session/session-map';
import { TimeEntriesApiSource } from '@app/data/api-sources/time-entries.api-source';
import { TimeEntriesDbSource } from '@app/data/db-sources/time-entries.db-source';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import type { TimeEntry } from '@app/models/time-entry';
import type { HttpClientRequestOptions } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { IssueChanges } from './issue-changes';
import { LiveTicketCollections } from './live-ticket-collections';
import { ServerOrLocal } from './server-or-local';

export interface IssueTimeEntriesCollection {
  collection: TimeEntry[];
  /** Hours. */
  spentTimeTotal: number;
}

@Injectable({ providedIn: 'root' })
export class TimeEntriesRepository extends LiveTicketCollections<IssueTimeEntriesCollection> {
  private readonly apiSource = inject(TimeEntriesApiSource);
  private readonly changes = inject(RecordChanges);
  private readonly dbSource = inject(TimeEntriesDbSource);
  private readonly issueChanges = inject(IssueChanges);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** The entries made on this phone, the newest last. */
  private readonly created = new SessionMap<number, TimeEntry>();

  protected readonly EMPTY_COLLECTION = { collection: [], spentTimeTotal: 0 };

  async getIssueTimeEntries(issueNumber: number): Promise<TimeEntry[] | undefined> {
    const { value: entries, isCopy } = await this.serverOrLocal.read({
      apiCall: () => this.apiSource.getIssueTimeEntries(issueNumber),
      saver: (answer, asked) => {
        const known = this.withCreated(issueNumber, answer, asked);
        this.updateCollection(issueNumber, known, 'set');
        return this.dbSource.saveIssueTimeEntries(issueNumber, known);
      },
      fallback: () => this.dbSource.getIssueTimeEntries(issueNumber),
      knowsEmpty: true,
    });
    if (entries && isCopy) this.updateCollection(issueNumber, entries, 'set');
    return entries;
  }

  async createIssueTimeEntry(
    issueNumber: number,
    body: object,
    options?: HttpClientRequestOptions,
  ): Promise<Outcome<ActionAnswer<TimeEntry>>> {
    const raised = await this.issueChanges.counter(issueNumber);
    const before = this.stateOf(issueNumber)?.spentTimeTotal;
    return this.serverOrLocal.change(
      () => this.apiSource.createIssueTimeEntry(issueNumber, body, options),
      async (entry) => {
        if (entry.alreadyExecuted) return;
        // Noted first, so that a list that comes meanwhile is not stored over the new entry.
        this.changes.noteChange('issue', entry.issue_id);
        this.changes.noteChange('timeEntry', entry.id);
        this.created.set(entry.id, entry);
        this.updateCollection(issueNumber, [entry], 'append');
        const shown = this.stateOf(issueNumber)?.spentTimeTotal ?? 0;
        if (shown === before) this.updateIssueSpentTimeTotal(issueNumber, shown + entry.spent_time);
        await this.dbSource.saveTimeEntry(entry);
        await this.issueChanges.changedPartly(issueNumber, (issue) => ({
          spent_time_total: raised(issue, 'spent_time_total', entry.spent_time),
        }));
      },
    );
  }

  updateIssueSpentTimeTotal(issueNumber: number, spentTimeTotal: number): void {
    this.publish(issueNumber, { spentTimeTotal });
  }

  /** "append" puts the entries before the others. */
  updateCollection(issueNumber: number, entries: TimeEntry[], mode: 'set' | 'append'): void {
    const ids = new Set(entries.map(({ id }) => id));
    const others = mode === 'append' ? (this.stateOf(issueNumber)?.collection ?? []) : [];
    this.publish(issueNumber, { collection: [...entries, ...others.filter(({ id }) => !ids.has(id))] });
  }

  /** Adds entries that were made after the request, which the server's list doesn't know. */
  private withCreated(issueNumber: number, listed: readonly TimeEntry[], asked: number): TimeEntry[] {
    const ids = new Set(listed.map(({ id }) => id));
    const missing = this.created.values.filter(
      ({ id, issue_sequential_id: issue }) =>
        issue === issueNumber && !ids.has(id) && this.changes.changedSince('timeEntry', id, asked),
    );
    return [...missing.reverse(), ...listed];
  }
}
