import type { MaybeReading } from '@app/core/records/reading';
import type { PagedCollection, PagedRecords } from '@app/models/paged';

/** A list in any of the shapes in which the server gives one. */
export type List<T> = PagedCollection<T> | PagedRecords<T> | readonly T[];

/** What a list's loader returns; nothing when the load failed. */
export type ListAnswer<T> = MaybeReading<List<T>>;

export interface Page<T> {
  rows: readonly T[];
  totalCount: number;
  totalPages: number;
}

/** Returns nothing for an answer that is no list. A list without pages is one page; null rows are no rows. */
export function pageOf<T>(list: List<T>): Page<T> | undefined {
  const rows = typeof list === 'object' ? rowsOf(list) : undefined;
  if (!Array.isArray(rows)) return undefined;
  const { totalCount = rows.length, totalPages = 1 } = list as Partial<Page<T>>;
  return { rows, totalCount, totalPages };
}

function rowsOf<T>(list: List<T>): readonly T[] {
  if ('records' in list) return list.records ?? [];
  return 'collection' in list ? (list.collection ?? []) : list;
}
