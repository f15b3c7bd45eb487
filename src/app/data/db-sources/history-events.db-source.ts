import { inject, Injectable } from '@angular/core';
import { saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { HistoryEvent, STORED_EVENT_TYPES } from '@app/data/entities/history-event.entity';
import type { HistoryEvent as HistoryEventRecord } from '@app/models/history-event';
import { In } from 'typeorm';

/** The stored comments and files of tickets; events of other kinds are seen online only. */
@Injectable({ providedIn: 'root' })
export class HistoryEventsDbSource {
  private readonly sql = inject(SqlService);

  getHistoryEvents(number: number): Promise<HistoryEvent[]> {
    return this.sql.db.getRepository(HistoryEvent).findBy({ issueSequentialId: number });
  }

  /** The events become the ticket's whole stored history. */
  replaceIssueHistoryEvents(number: number, events: readonly HistoryEventRecord[]): Promise<void> {
    return this.save(number, events, true);
  }

  addHistoryEvents(number: number, events: readonly HistoryEventRecord[]): Promise<void> {
    return this.save(number, events, false);
  }

  async removeHistoryEvent(id: number): Promise<void> {
    await this.sql.db.getRepository(HistoryEvent).delete({ id });
  }

  clearHistoryEvents(): Promise<void> {
    return this.sql.db.getRepository(HistoryEvent).clear();
  }

  private save(number: number, events: readonly HistoryEventRecord[], replace: boolean): Promise<void> {
    return this.sql.transaction(async (manager) => {
      await manager.delete(HistoryEvent, { id: In(events.map(({ id }) => id)) });
      const stored = events.filter(({ type }) => STORED_EVENT_TYPES.includes(type));
      await saveOwnedRows(manager, HistoryEvent, { issueSequentialId: number }, stored, replace);
    });
  }
}
