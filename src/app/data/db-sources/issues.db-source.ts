import { inject, Injectable } from '@angular/core';
import { insertRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { IssueUse } from '@app/data/entities/issue-use.entity';
import { Issue } from '@app/data/entities/issue.entity';
import type { Issue as IssueRecord } from '@app/models/issue';
import type { EntityManager, FindManyOptions, QueryDeepPartialEntity } from 'typeorm';
import { objectWith } from './json-conditions';
import { forgetLoaded, loadedRows, noteLoaded } from './loaded-lists';
import { NumberedTable } from './numbered-table';

/**
 * The stored tickets, found by their `sequential_id`. A list is on the screen before it is stored, so reads and changes
 * wait until that is done. Transactions need not wait, since they run in order.
 */
@Injectable({ providedIn: 'root' })
export class IssuesDbSource {
  private readonly sql = inject(SqlService);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly issues = new NumberedTable(this.sql, Issue, 'sequential_id', { created_at: 'DESC' });

  listsStored: Promise<unknown> = Promise.resolve();

  async getIssuesWithCount(options?: FindManyOptions<Issue>): Promise<[Issue[], number]> {
    await this.listsStored;
    return this.issues.getWithCount(options);
  }

  async getIssue(number: number): Promise<Issue | undefined> {
    await this.listsStored;
    return this.issues.get(number);
  }

  /** Reads the ticket and notes that the agent looks at it. */
  async openIssue(number: number): Promise<Issue | undefined> {
    const issue = await this.getIssue(number);
    if (issue) this.noteUse([issue]);
    return issue;
  }

  /** Tickets that the agent has seen lately stay longer on the phone. Nobody waits for this note. */
  noteUse(issues: readonly IssueRecord[]): void {
    this.sql
      .transaction((manager) => noteUsed(manager, issues))
      .catch((error: unknown) => this.errorTracker.sendError(error));
  }

  /** @param list the list's name, where the phone must know later that the list was loaded, even if it was empty. */
  saveIssues(issues: readonly IssueRecord[], replace: boolean, list?: string): Promise<void> {
    const stored = this.store(issues, replace, list);
    // Only the caller hears of a failure; all others just wait for the end.
    this.listsStored = this.listsStored.then(() => stored).catch(() => undefined);
    return stored;
  }

  saveIssue(issue: IssueRecord): Promise<void> {
    return this.store([issue], true);
  }

  removeIssue(number: number): Promise<void> {
    return this.issues.remove(number);
  }

  /** Waits for its turn, since an older version of the ticket may still be about to be stored. */
  updateIssue(number: number, fields: Partial<IssueRecord>): Promise<void> {
    return this.sql.transaction(async (manager) => {
      await manager.update(Issue, { sequential_id: number }, fields as QueryDeepPartialEntity<Issue>);
    });
  }

  /** Whether the list itself was loaded. Its tickets may also be stored because of other lists. */
  async isListLoaded(list: string): Promise<boolean> {
    await this.listsStored;
    return !!(await loadedRows(this.sql.db.manager, list, []));
  }

  async getNestedIssuesCount(number: number): Promise<number> {
    await this.listsStored;
    return this.sql.db.getRepository(Issue).countBy({ parent: objectWith('sequential_id', number) });
  }

  async clearIssues(): Promise<void> {
    await this.listsStored;
    await this.sql.db.getRepository(Issue).clear();
    await forgetLoaded(this.sql.db.manager);
  }

  private async store(issues: readonly IssueRecord[], replace: boolean, list?: string): Promise<void> {
    if (!issues.length && !list) return;
    await this.sql.transaction(async (manager) => {
      await this.issues.put(manager, issues, replace);
      await noteUsed(manager, issues);
      if (list) await noteLoaded(manager, list);
    });
  }
}

function noteUsed(manager: EntityManager, issues: readonly IssueRecord[]): Promise<void> {
  const uses = issues.map((issue) => ({ issueSequentialId: issue.sequential_id, usedAt: Date.now() }));
  return insertRows(manager, IssueUse, uses, ['usedAt']);
}

/** The list of the tickets below one. */
export const nestedIn = (number: number): string => `nested issues ${number}`;
