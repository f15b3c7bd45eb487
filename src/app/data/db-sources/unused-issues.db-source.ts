import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { HistoryEvent } from '@app/data/entities/history-event.entity';
import { IssueAssignee } from '@app/data/entities/issue-assignee.entity';
import { IssueService } from '@app/data/entities/issue-service.entity';
import { IssueUse } from '@app/data/entities/issue-use.entity';
import { Issue } from '@app/data/entities/issue.entity';
import { LoadedList } from '@app/data/entities/loaded-list.entity';
import { StatusTransitionForm } from '@app/data/entities/status-transition-form.entity';
import { TimeEntry } from '@app/data/entities/time-entry.entity';
import { type EntityManager, In, IsNull, LessThan, Like, Not, Raw } from 'typeorm';
import { historyOf } from './history-events.db-source';
import { nestedIn } from './issues.db-source';
import { timeEntriesOf } from './time-entries.db-source';

/** Few enough that no screen waits long for the tables; the next starts delete the others. */
const MOST_AT_ONCE = 200;

type UnusedIssue = Pick<Issue, 'sequential_id' | 'parent'>;

/** Deletes stored tickets that are done and that the agent has not looked at for long. */
@Injectable({ providedIn: 'root' })
export class UnusedIssuesDbSource {
  private readonly sql = inject(SqlService);

  /** Deletes the tickets with all that belongs to them, and returns their numbers. */
  remove(unusedSince: number, isWanted: (number: number) => boolean): Promise<number[]> {
    return this.sql.transaction(async (manager) => {
      const done = await manager.find(Issue, {
        select: { id: true, sequential_id: true, parent: true },
        where: { completed_at: Not(IsNull()), sequential_id: notSeenSince(unusedSince) },
      });
      const unused = [...done, ...(await alreadyGone(manager, unusedSince))];
      // The list of a kept ticket needs the tickets below it.
      const isFree = ({ sequential_id, parent }: UnusedIssue) =>
        !isWanted(sequential_id) && !(parent && isWanted(parent.sequential_id));
      const free = unused.filter(isFree).slice(0, MOST_AT_ONCE);
      if (free.length) await removeWithAll(manager, free);
      return free.map(({ sequential_id }) => sequential_id);
    });
  }
}

/** A ticket that the agent may no longer see was deleted alone, without what belongs to it. */
async function alreadyGone(manager: EntityManager, unusedSince: number): Promise<UnusedIssue[]> {
  const uses = await manager.findBy(IssueUse, {
    usedAt: LessThan(unusedSince),
    issueSequentialId: Raw((column) => `${column} NOT IN (SELECT "sequential_id" FROM "issues")`),
  });
  return uses.map(({ issueSequentialId }) => ({ sequential_id: issueSequentialId }));
}

const notSeenSince = (moment: number) =>
  Raw((column) => `${column} IN (SELECT "issueSequentialId" FROM "issue_uses" WHERE "usedAt" < :moment)`, {
    moment,
  });

async function removeWithAll(manager: EntityManager, issues: readonly UnusedIssue[]): Promise<void> {
  const numbers = issues.map(({ sequential_id }) => sequential_id);
  await manager.delete(Issue, { sequential_id: In(numbers) });
  for (const entity of [TimeEntry, IssueService]) {
    await manager.delete(entity, { issue_sequential_id: In(numbers) });
  }
  for (const entity of [HistoryEvent, StatusTransitionForm, IssueAssignee, IssueUse]) {
    await manager.delete(entity, { issueSequentialId: In(numbers) });
  }
  await forgetLists(manager, issues);
}

/** A list that has lost rows must not count as an empty one. */
async function forgetLists(manager: EntityManager, issues: readonly UnusedIssue[]): Promise<void> {
  const names = issues.flatMap(({ sequential_id: number, parent }) => [
    ...[historyOf(number), timeEntriesOf(number), nestedIn(number)],
    ...(parent ? [nestedIn(parent.sequential_id)] : []),
  ]);
  await manager.delete(LoadedList, [{ name: In(names) }, { name: Like('issues of %') }]);
}
