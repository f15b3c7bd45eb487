import type { Collection } from 'lokijs';

interface Identified {
  id: number;
}

/** The document store adds fields of its own to a record and refuses a record that already has them. */
export function unmarked<T extends object>(record: T): T {
  const { $loki: _number, meta: _history, ...fields } = record as T & Partial<LokiObj>;
  return fields as T;
}

/** Whether the store already holds exactly this record. A write that changes nothing would rewrite the whole file. */
export function isStored<T extends object>(stored: T | null | undefined, record: T): boolean {
  return !!stored && JSON.stringify(unmarked(stored)) === JSON.stringify(unmarked(record));
}

/** Replaces everything in the collection. */
export function replaceAll<T extends object>(collection: Collection<T>, records: readonly T[]): void {
  const { data } = collection;
  if (data.length === records.length && data.every((stored, i) => isStored(stored, records[i]))) return;
  // Copied first: an answer that holds no list fails here, before anything is deleted.
  const copies = records.map(unmarked);
  // `clear` would drop the unique keys along with the records.
  collection.removeDataOnly();
  collection.insert(copies);
}

/** Puts the records in the place of those with the same `id`. */
export function replaceRecords<T extends Identified>(collection: Collection<T>, records: readonly T[]): void {
  const changed = records.filter((record) => !isStored(collection.by('id', record.id), record));
  const byId = new Map(changed.map((record) => [record.id, unmarked(record)]));
  if (!byId.size) return;
  collection.removeWhere(({ id }) => byId.has(id));
  collection.insert([...byId.values()]);
}

/**
 * Like `replaceRecords`, but fields that a record doesn't name keep their stored value: a list tells less of a record
 * than its card.
 */
export function updateRecords<T extends Identified>(collection: Collection<T>, records: readonly T[]): void {
  replaceRecords(
    collection,
    records.map((record) => ({ ...collection.by('id', record.id), ...record })),
  );
}

/** Replaces everything that the collection holds of one owner. */
export function replaceOwned<T extends Identified>(
  collection: Collection<T>,
  isOwned: (record: T) => boolean,
  records: readonly T[],
): void {
  const ids = new Set(records.map(({ id }) => id));
  const gone = collection.where((record) => isOwned(record) && !ids.has(record.id));
  if (gone.length) collection.remove(gone);
  replaceRecords(collection, records);
}
