import { inject, Injectable } from '@angular/core';
import { SessionMap } from '@app/core/session/session-map';
import { type ChangeableRecords, RecordChanges, type RecordKind } from './record-changes';

type AnyRecord = ChangeableRecords[RecordKind];

/** More than an agent scrolls past between two taps. */
const LIMIT = 300;

/**
 * Remembers the records that lists and cards have shown lately, so that a card opens with what is already known.
 * Repositories hand over the rows of their lists.
 */
@Injectable({ providedIn: 'root' })
export class SeenRecords {
  private readonly changes = inject(RecordChanges);
  private readonly seen = new SessionMap<string, { kind: RecordKind; record: AnyRecord }>();

  constructor() {
    this.changes.all$.subscribe(({ kind, id, record }) => {
      if (record) this.keep(kind, record);
      else this.seen.delete(`${kind} ${id}`);
    });
  }

  /**
   * Takes the rows of a list and returns them with the changes made since they were asked for.
   * @param since the `moment` before the request.
   */
  remember<K extends RecordKind>(
    kind: K,
    rows: readonly ChangeableRecords[K][],
    since = this.changes.moment,
  ): ChangeableRecords[K][] {
    return rows.map((row) => {
      if (this.changes.changedSince(kind, row.id, since)) return this.get(kind, numberOf(row)) ?? row;
      this.keep(kind, row);
      return row;
    });
  }

  /** @param number the number that people see and that paths carry. */
  get<K extends RecordKind>(kind: K, number: number): ChangeableRecords[K] | undefined {
    const entry = this.seen.values.find((other) => other.kind === kind && numberOf(other.record) === number);
    return entry?.record as ChangeableRecords[K] | undefined;
  }

  /** A row has fewer fields than a card, so the other fields are kept. */
  private keep(kind: RecordKind, record: AnyRecord): void {
    const key = `${kind} ${record.id}`;
    const merged = { ...this.seen.get(key)?.record, ...record } as AnyRecord;
    this.seen.set(key, { kind, record: merged }, LIMIT);
  }
}

export const numberOf = (record: AnyRecord): number =>
  'sequentialId' in record ? record.sequentialId : record.sequential_id;
