import { inject, Injectable } from '@angular/core';
import { saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { IssueAssignee } from '@app/data/entities/issue-assignee.entity';
import type { IssueAssignee as IssueAssigneeRecord } from '@app/models/issue-assignee';

const NOBODY = '-1';

/** The people whom a ticket's status form offers without a network. */
@Injectable({ providedIn: 'root' })
export class IssueAssigneesDbSource {
  private readonly sql = inject(SqlService);

  async getIssueAssignees(number: number): Promise<IssueAssignee[]> {
    const choices = await this.assignees.findBy({ issueSequentialId: number });
    // The column turns the id of the choice "nobody" into a number; the picker wants the text.
    return choices.map((choice) => (choice.id === Number(NOBODY) ? { ...choice, id: NOBODY } : choice));
  }

  /** Replaces all choices of the ticket. */
  replaceIssueAssignees(number: number, choices: readonly IssueAssigneeRecord[]): Promise<void> {
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, IssueAssignee, { issueSequentialId: number }, choices),
    );
  }

  clearAssignees(): Promise<void> {
    return this.assignees.clear();
  }

  private get assignees() {
    return this.sql.db.getRepository(IssueAssignee);
  }
}
