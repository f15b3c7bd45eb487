import { inject, Injectable } from '@angular/core';
import { saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import type { HistoryEventsPage } from '@app/data/api-sources/history-events.api-source';
import { HistoryEvent, STORED_EVENT_TYPES } from '@app/data/entities/history-event.entity';
import type { HistoryEvent as HistoryEventRecord } from '@app/models/history-event';
import { type EntityManager, In } from 'typeorm';
import { forgetLoaded, loadedRows, noteLoaded } from './loaded-lists';

/** The stored comments and files of tickets. Events of other kinds are shown online only. */
@Injectable({ providedIn: 'root' })
export class HistoryEventsDbSource {
  private readonly sql = inject(SqlService);

  /** Returns nothing when the history was never loaded. */
  async getHistoryEvents(number: number): Promise<HistoryEvent[] | undefined> {
    const events = await this.sql.db.getRepository(HistoryEvent).findBy({ issueSequentialId: number });
    return loadedRows(this.sql.db.manager, historyOf(number), events);
  }

  /** Replaces the ticket's whole stored history. */
  replaceIssueHistoryEvents(number: number, events: readonly HistoryEventRecord[]): Promise<void> {
    return this.save(number, events, true);
  }

  addHistoryEvents(number: number, events: readonly HistoryEventRecord[]): Promise<void> {
    return this.save(number, events, false);
  }

  /**
   * Adds a page of events. Events from earlier loads may be much older than the page: they stay behind a gap until the
   * pages between have come.
   * @param isNext the page follows another one; otherwise it begins with the newest event.
   */
  addHistoryPage(
    number: number,
    { historyEvents, isLastPage }: Pick<HistoryEventsPage, 'historyEvents' | 'isLastPage'>,
    isNext: boolean,
  ): Promise<void> {
    return this.sql.transaction(async (manager) => {
      const known = await put(manager, number, historyEvents, false);
      const rows = await newestFirst(manager, number);
      const isOfPage = ({ id }: HistoryEvent) => historyEvents.some((event) => event.id === id);
      const first = rows.findIndex(isOfPage);
      const last = rows.findLastIndex(isOfPage);
      const joined = rows.slice(Math.max(0, isNext ? first - 1 : first), Math.max(0, last));
      await setGap(manager, joined, false);
      // The oldest event of all when nothing of the page is kept.
      const end = rows.at(last);
      // If this event was stored before, its `hasGapBefore` is right already, unless an earlier version stored it.
      const isEndKnown = known.some(({ id, hasGapBefore }) => id === end?.id && hasGapBefore !== null);
      if (end && (isLastPage || (last >= 0 && !isEndKnown))) await setGap(manager, [end], !isLastPage);
    });
  }

  /** A gap behind the removed event now stands behind the next newer one. */
  removeHistoryEvent(id: number): Promise<void> {
    return this.sql.transaction(async (manager) => {
      const event = await manager.findOneBy(HistoryEvent, { id });
      if (event?.hasGapBefore) {
        const rows = await newestFirst(manager, event.issueSequentialId);
        const index = rows.findIndex((row) => row.id === id);
        await setGap(manager, rows.slice(Math.max(0, index - 1), index), true);
      }
      await manager.delete(HistoryEvent, { id });
    });
  }

  async clearHistoryEvents(): Promise<void> {
    await this.sql.db.getRepository(HistoryEvent).clear();
    await forgetLoaded(this.sql.db.manager);
  }

  private save(number: number, events: readonly HistoryEventRecord[], replace: boolean): Promise<void> {
    return this.sql.transaction(async (manager) => void (await put(manager, number, events, replace)));
  }
}

export const historyOf = (number: number): string => `history events ${number}`;

/** Stores the events and returns their earlier versions. */
async function put(
  manager: EntityManager,
  number: number,
  events: readonly HistoryEventRecord[],
  replace: boolean,
): Promise<HistoryEvent[]> {
  const ids = { id: In(events.map(({ id }) => id)) };
  const known = await manager.findBy(HistoryEvent, ids);
  await manager.delete(HistoryEvent, ids);
  const stored = events
    .filter(({ type }) => STORED_EVENT_TYPES.includes(type))
    .map((event) => {
      const earlier = known.find(({ id }) => id === event.id);
      return earlier ? { ...withAllFiles(event, earlier), hasGapBefore: earlier.hasGapBefore } : event;
    });
  await saveOwnedRows(manager, HistoryEvent, { issueSequentialId: number }, stored, replace);
  await noteLoaded(manager, historyOf(number));
  return known;
}

async function newestFirst(manager: EntityManager, number: number): Promise<HistoryEvent[]> {
  const select = { id: true, createdAt: true };
  const rows = await manager.find(HistoryEvent, { select, where: { issueSequentialId: number } });
  return rows.sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt));
}

async function setGap(manager: EntityManager, rows: HistoryEvent[], hasGapBefore: boolean): Promise<void> {
  if (!rows.length) return;
  await manager.update(HistoryEvent, { id: In(rows.map(({ id }) => id)) }, { hasGapBefore });
}

/** A page names only the first files of an event; the others came by a request of their own. */
function withAllFiles(event: HistoryEventRecord, stored: HistoryEvent): HistoryEventRecord {
  const count = event.attachmentsCount ?? 0;
  const files = stored.attachments;
  const isPart = (event.attachments?.length ?? 0) < count;
  const isWhole = files?.length === count && stored.attachmentsCount === count;
  return isPart && isWhole ? { ...event, attachments: files } : event;
}
