import type { Page } from './list-answer';
import type { LoadedPages } from './paged-rows';

/**
 * Loads the pages of a list again. From the first page that has not changed, the other rows are kept without asking for
 * them.
 */
export async function refreshedRows<T extends { id: number }>(
  { collection: shown, totalCount: shownCount, page: lastPage }: LoadedPages<T>,
  load: (page: number) => Promise<Page<T> | undefined>,
): Promise<LoadedPages<T> | undefined> {
  const latest = new Map<number, T>();
  for (let page = 1; ; page++) {
    const received = await load(page);
    if (!received) return undefined;
    const { rows, totalCount, totalPages } = received;
    rows.forEach((row) => latest.set(row.id, row));
    const collection = [...latest.values()];
    if (page >= Math.min(lastPage, totalPages)) return { collection, totalCount, totalPages, page };
    // With the same count and the same rows so far, nothing has changed further down either.
    if (totalCount === shownCount && collection.every(({ id }, place) => id === shown[place]?.id)) {
      const others = shown.slice(collection.length);
      return { collection: [...collection, ...others], totalCount, totalPages, page: lastPage };
    }
  }
}
