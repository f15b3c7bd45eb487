import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked } from '@app/core/database/stored-records';
import { foundRecord } from '@app/core/records/record-answer';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { ServerOrLocal } from '@app/data/repositories/server-or-local';
import type { Issue } from '@app/models/issue';
import { IssuesService } from './issues.service';

/** Loads a ticket for the pages below its card. */
@Injectable({ providedIn: 'root' })
export class IssueModel {
  private readonly issuesService = inject(IssuesService);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly db = inject(DbService);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getIssue(sequentialId: number, showToast = false): Promise<Issue | undefined> {
    return this.serverOrLocal.call({
      apiCall: async () => foundRecord(await this.issuesService.getIssue(sequentialId)),
      saver: (issue) => this.db.saveIssue(issue),
      // Tickets kept for offline work are in the tables. The document store has only those that were opened here.
      fallback: async () =>
        (await this.issuesDbSource.openIssue(sequentialId)) ?? this.openedIssue(sequentialId),
      withToast: showToast,
    });
  }

  private openedIssue(sequentialId: number): Issue | undefined {
    const issue = this.db.isLoaded ? this.db.getIssue(sequentialId) : undefined;
    return issue && unmarked(issue);
  }
}
