import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { Issue } from '@app/data/entities/issue.entity';
import type { Issue as IssueRecord } from '@app/models/issue';
import type { FindManyOptions, QueryDeepPartialEntity } from 'typeorm';
import { objectWith } from './json-conditions';
import { forgetLoaded, knownRows, markLoaded } from './loaded-lists';
import { NumberedTable } from './numbered-table';

/**
 * The stored tickets. They are known by their `sequential_id`. Lists are shown while they are still being stored,
 * so whoever reads or changes the table waits for that. Only transactions need not: they pass in their order.
 */
@Injectable({ providedIn: 'root' })
export class IssuesDbSource {
  private readonly sql = inject(SqlService);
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

  /** @param list what it is called, for lists of which the phone has to know whether they are empty. */
  saveIssues(issues: readonly IssueRecord[], replace: boolean, list?: string): Promise<void> {
    const stored = this.storeList(issues, replace, list);
    this.listsStored = Promise.allSettled([this.listsStored, stored]);
    return stored;
  }

  saveIssue(issue: IssueRecord): Promise<void> {
    return this.issues.save([issue]);
  }

  async removeIssue(number: number): Promise<void> {
    await this.listsStored;
    return this.issues.remove(number);
  }

  async updateIssue(number: number, fields: Partial<IssueRecord>): Promise<void> {
    await this.listsStored;
    await this.sql.db
      .getRepository(Issue)
      .update({ sequential_id: number }, fields as QueryDeepPartialEntity<Issue>);
  }

  /** The tickets themselves may lie here without their list: other lists hold them too. */
  async isListLoaded(list: string): Promise<boolean> {
    await this.listsStored;
    return !!(await knownRows(this.sql.db.manager, list, []));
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

  private async storeList(issues: readonly IssueRecord[], replace: boolean, list?: string): Promise<void> {
    await this.issues.save(issues, replace);
    if (list) await this.sql.transaction((manager) => markLoaded(manager, list));
  }
}

/** The list of the tickets below one. */
export const nestedIn = (number: number): string => `nested issues ${number}`;
