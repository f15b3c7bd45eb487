import { inject, Injectable } from '@angular/core';
import { Issue } from '@app/data/entities/issue.entity';
import type { Issue as IssueRecord } from '@app/data/models/issue';
import { SqlService } from '@app/services/database/sql.service';
import type { FindManyOptions } from 'typeorm';
import { objectWith } from './json-conditions';
import { NumberedTable } from './numbered-table';

/** The stored tickets. They are known by their `sequential_id`. */
@Injectable({ providedIn: 'root' })
export class IssuesDbSource {
  private readonly sql = inject(SqlService);
  private readonly issues = new NumberedTable(this.sql, Issue, 'sequential_id', { created_at: 'DESC' });

  getIssuesWithCount(options?: FindManyOptions<Issue>): Promise<[Issue[], number]> {
    return this.issues.getWithCount(options);
  }

  getIssue(number: number): Promise<Issue | undefined> {
    return this.issues.get(number);
  }

  saveIssues(issues: readonly IssueRecord[], replace: boolean): Promise<void> {
    return this.issues.save(issues, replace);
  }

  saveIssue(issue: IssueRecord): Promise<void> {
    return this.issues.save([issue]);
  }

  removeIssue(number: number): Promise<void> {
    return this.issues.remove(number);
  }

  updateCoexecutors(number: number, coexecutors: IssueRecord['coexecutors']): Promise<void> {
    return this.update(number, { coexecutors });
  }

  updateDescription(number: number, description: string): Promise<void> {
    return this.update(number, { description });
  }

  async addSpentTime(number: number, hours: number): Promise<void> {
    await this.sql.db.query(
      'UPDATE "issues" SET "spent_time_total" = "spent_time_total" + ? WHERE "sequential_id" = ?',
      [hours, number],
    );
  }

  getNestedIssuesCount(number: number): Promise<number> {
    return this.sql.db.getRepository(Issue).countBy({ parent: objectWith('sequential_id', number) });
  }

  clearIssues(): Promise<void> {
    return this.sql.db.getRepository(Issue).clear();
  }

  private async update(
    number: number,
    values: Partial<Pick<Issue, 'coexecutors' | 'description'>>,
  ): Promise<void> {
    await this.sql.db.getRepository(Issue).update({ sequential_id: number }, values);
  }
}
