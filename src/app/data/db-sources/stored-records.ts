import type { Collection } from 'lokijs';

interface Identified {
  id: number;
}

/** A copy without the marks of the document store, which refuses marked records when they come back. */
export function unmarked<T extends object>(record: T): T {
  const { $loki: _number, meta: _history, ...fields } = record as T & Partial<LokiObj>;
  return fields as T;
}

/** Puts the records in the place of those with the same `id`. */
export function replaceRecords<T extends Identified>(collection: Collection<T>, records: readonly T[]): void {
  const byId = new Map(records.map((record) => [record.id, unmarked(record)]));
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
