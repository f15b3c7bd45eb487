import { inject, Injectable } from '@angular/core';
import { insertRows, saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { TimeEntry } from '@app/data/entities/time-entry.entity';
import type { TimeEntry as TimeEntryRecord } from '@app/models/time-entry';
import { loadedRows, noteLoaded } from './loaded-lists';

@Injectable({ providedIn: 'root' })
export class TimeEntriesDbSource {
  private readonly sql = inject(SqlService);

  /** Returns nothing when the entries were never loaded. */
  async getIssueTimeEntries(number: number): Promise<TimeEntry[] | undefined> {
    const entries = await this.sql.db.getRepository(TimeEntry).find({
      where: { issue_sequential_id: number },
      order: { logged_at: 'DESC', id: 'DESC' },
    });
    return loadedRows(this.sql.db.manager, timeEntriesOf(number), entries);
  }

  saveIssueTimeEntries(number: number, entries: readonly TimeEntryRecord[]): Promise<void> {
    return this.sql.transaction(async (manager) => {
      await saveOwnedRows(manager, TimeEntry, { issue_sequential_id: number }, entries);
      await noteLoaded(manager, timeEntriesOf(number));
    });
  }

  saveTimeEntry(entry: TimeEntryRecord): Promise<void> {
    return this.sql.transaction((manager) => insertRows(manager, TimeEntry, [entry]));
  }
}

export const timeEntriesOf = (number: number): string => `time entries ${number}`;
