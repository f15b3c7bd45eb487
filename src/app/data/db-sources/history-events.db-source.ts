import { inject, Injectable } from '@angular/core';
import { saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { HistoryEvent, STORED_EVENT_TYPES } from '@app/data/entities/history-event.entity';
import type { HistoryEvent as HistoryEventRecord } from '@app/models/history-event';
import { In } from 'typeorm';
import { forgetLoaded, knownRows, markLoaded } from './loaded-lists';

/** The stored comments and files of tickets; events of other kinds are seen online only. */
@Injectable({ providedIn: 'root' })
export class HistoryEventsDbSource {
  private readonly sql = inject(SqlService);

  /** Nothing when the history was never loaded. */
  async getHistoryEvents(number: number): Promise<HistoryEvent[] | undefined> {
    const events = await this.sql.db.getRepository(HistoryEvent).findBy({ issueSequentialId: number });
    return knownRows(this.sql.db.manager, historyOf(number), events);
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

  async clearHistoryEvents(): Promise<void> {
    await this.sql.db.getRepository(HistoryEvent).clear();
    await forgetLoaded(this.sql.db.manager);
  }

  private save(number: number, events: readonly HistoryEventRecord[], replace: boolean): Promise<void> {
    return this.sql.transaction(async (manager) => {
      const ids = { id: In(events.map(({ id }) => id)) };
      const known = await manager.findBy(HistoryEvent, ids);
      await manager.delete(HistoryEvent, ids);
      const stored = events
        .filter(({ type }) => STORED_EVENT_TYPES.includes(type))
        .map((event) => withAllFiles(event, known));
      await saveOwnedRows(manager, HistoryEvent, { issueSequentialId: number }, stored, replace);
      await markLoaded(manager, historyOf(number));
    });
  }
}

export const historyOf = (number: number): string => `history events ${number}`;

/** The server tells only the first files of an event; the others were asked for apart. */
function withAllFiles(event: HistoryEventRecord, known: readonly HistoryEvent[]): HistoryEventRecord {
  const count = event.attachmentsCount ?? 0;
  const stored = known.find(({ id }) => id === event.id);
  const files = stored?.attachments;
  const isPart = (event.attachments?.length ?? 0) < count;
  const isWhole = files?.length === count && stored?.attachmentsCount === count;
  return isPart && isWhole ? { ...event, attachments: files } : event;
}
