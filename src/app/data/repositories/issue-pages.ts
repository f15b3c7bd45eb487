import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import type { Issue as IssueEntity } from '@app/data/entities/issue.entity';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import type { Issue } from '@app/models/issue';
import { type PagedCollection } from '@app/models/paged';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { FindOptionsWhere } from 'typeorm';
import { ServerOrLocal } from './server-or-local';
import { storedCollection } from './stored-pages';

interface IssuePageOptions {
  apiCall: () => Promise<BodyOrNothing<PagedCollection<Issue>>>;
  page?: number;
  /** Finds the list's tickets on the phone. */
  where?: FindOptionsWhere<IssueEntity>;
  /** The name under which the phone notes that it had the list, which may be empty. */
  list?: string;
  /** Whether tickets that are stored already take the version of the list. */
  replace: boolean;
  waitsForServer?: boolean;
  isCopyWider?: boolean;
  /** Only the server knows which tickets belong to the list, so there is none offline. */
  isOnServerOnly?: boolean;
  withToast?: boolean;
}

/** The pages of every list of tickets. Offline there are no filters, and the newest ticket comes first. */
@Injectable({ providedIn: 'root' })
export class IssuePages {
  private readonly changes = inject(RecordChanges);
  private readonly dbSource = inject(IssuesDbSource);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  get(options: IssuePageOptions): Promise<Reading<PagedCollection<Issue>>> {
    const { apiCall, replace, waitsForServer, isCopyWider, withToast, list, isOnServerOnly } = options;
    const { moment } = this.changes;
    return this.serverOrLocal.read({
      apiCall: async () => {
        const page = await apiCall();
        if (!page?.collection) return page;
        return { ...page, collection: this.seenRecords.remember('issue', page.collection, moment) };
      },
      waitsForServer,
      isCopyWider,
      withToast,
      saver: ({ collection }, asked) =>
        this.dbSource.saveIssues(this.changes.unchangedSince(asked, 'issue', collection), replace, list),
      fallback: isOnServerOnly ? undefined : () => this.getKnown(options),
      answersFirst: true,
    });
  }

  private async getKnown({
    page,
    where,
    list,
  }: IssuePageOptions): Promise<PagedCollection<Issue> | undefined> {
    const stored = await this.getStored(page, where);
    const isKnown = stored.totalCount || !list || (await this.dbSource.isListLoaded(list));
    return isKnown ? stored : undefined;
  }

  async getStored(page?: number, where: FindOptionsWhere<IssueEntity> = {}): Promise<PagedCollection<Issue>> {
    const stored = await storedCollection<Issue>(page, (range) =>
      this.dbSource.getIssuesWithCount({ where, order: { created_at: 'DESC' }, ...range }),
    );
    this.dbSource.noteUse(stored.collection);
    return stored;
  }
}
