import { inject, Injectable } from '@angular/core';
import { insertRows, saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { TimeEntry } from '@app/data/entities/time-entry.entity';
import type { TimeEntry as TimeEntryRecord } from '@app/models/time-entry';

@Injectable({ providedIn: 'root' })
export class TimeEntriesDbSource {
  private readonly sql = inject(SqlService);

  getIssueTimeEntries(number: number): Promise<TimeEntry[]> {
    return this.sql.db.getRepository(TimeEntry).find({
      where: { issue_sequential_id: number },
      order: { logged_at: 'DESC', id: 'DESC' },
    });
  }

  saveIssueTimeEntries(number: number, entries: readonly TimeEntryRecord[]): Promise<void> {
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, TimeEntry, { issue_sequential_id: number }, entries),
    );
  }

  saveTimeEntry(entry: TimeEntryRecord): Promise<void> {
    return this.sql.transaction((manager) => insertRows(manager, TimeEntry, [entry]));
  }
}
