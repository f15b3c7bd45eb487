import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import type { Issue as IssueEntity } from '@app/data/entities/issue.entity';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { Issue } from '@app/models/issue';
import { type PagedCollection, UNANSWERED_LIST } from '@app/models/paged';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { FindOptionsWhere } from 'typeorm';
import { ServerOrLocal } from './server-or-local';
import { storedCollection } from './stored-pages';

interface IssuePageOptions {
  apiCall: () => Promise<BodyOrNothing<PagedCollection<Issue>>>;
  page?: number;
  /** Which of the stored tickets belong to the list. */
  where?: FindOptionsWhere<IssueEntity>;
  /** Renews the stored version of the tickets, which otherwise stays. */
  replace: boolean;
  withToast?: boolean;
}

/** The pages of all lists of tickets. Offline they know neither filters nor another order than the newest first. */
@Injectable({ providedIn: 'root' })
export class IssuePages {
  private readonly changes = inject(RecordChanges);
  private readonly dbSource = inject(IssuesDbSource);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async get(options: IssuePageOptions): Promise<PagedCollection<Issue>> {
    const { apiCall, page, where, replace, withToast } = options;
    const { moment } = this.changes;
    const answer = await this.serverOrLocal.call({
      apiCall,
      withToast,
      saver: ({ collection }) => {
        this.seenRecords.remember('issue', collection, moment);
        const unchanged = collection.filter(({ id }) => !this.changes.changedSince('issue', id, moment));
        return this.dbSource.saveIssues(unchanged, replace);
      },
      fallback: () => this.getStored(page, where),
      answersFirst: true,
    });
    return answer ?? UNANSWERED_LIST;
  }

  getStored(page?: number, where: FindOptionsWhere<IssueEntity> = {}): Promise<PagedCollection<Issue>> {
    return storedCollection<Issue>(page, (range) =>
      this.dbSource.getIssuesWithCount({ where, order: { created_at: 'DESC' }, ...range }),
    );
  }
}
