import type { Collection } from 'lokijs';

interface Identified {
  id: number;
}

/** A copy without the marks of the document store, which refuses marked records when they come back. */
export function unmarked<T extends object>(record: T): T {
  const { $loki: _number, meta: _history, ...fields } = record as T & Partial<LokiObj>;
  return fields as T;
}

/**
 * Whether the store has the record as it is. A write that changes nothing would have the whole file written anew, and
 * so would a removal of nothing.
 */
export function isStored<T extends object>(stored: T | null | undefined, record: T): boolean {
  return !!stored && JSON.stringify(unmarked(stored)) === JSON.stringify(unmarked(record));
}

/** The records become all that the collection holds. */
export function replaceAll<T extends object>(collection: Collection<T>, records: readonly T[]): void {
  const { data } = collection;
  if (data.length === records.length && data.every((stored, i) => isStored(stored, records[i]))) return;
  // First of all, since an answer that holds no list must not cost the copy.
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

/** As `replaceRecords`, but what only the stored version tells stays: lists know less of a record than its card. */
export function updateRecords<T extends Identified>(collection: Collection<T>, records: readonly T[]): void {
  replaceRecords(
    collection,
    records.map((record) => ({ ...collection.by('id', record.id), ...record })),
  );
}

/** The records become all that the collection holds of one owner. */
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
