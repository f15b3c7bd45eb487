import type { Page } from './list-answer';
import type { CollectionState } from './paged-rows';

/**
 * What has become of a list, as far as it was loaded. Where a page has changed the next one may begin with other rows;
 * from where nothing has changed the rows follow as before.
 */
export async function refreshedRows<T extends { id: number }>(
  { collection: shown, totalCount: shownCount, page: lastPage }: CollectionState<T>,
  load: (page: number) => Promise<Page<T> | undefined>,
): Promise<CollectionState<T> | undefined> {
  const latest = new Map<number, T>();
  for (let page = 1; ; page++) {
    const received = await load(page);
    if (!received) return undefined;
    const { rows, totalCount, totalPages } = received;
    rows.forEach((row) => latest.set(row.id, row));
    const collection = [...latest.values()];
    if (page >= Math.min(lastPage, totalPages)) return { collection, totalCount, totalPages, page };
    // Another count tells that something has come or gone further down.
    if (totalCount === shownCount && collection.every(({ id }, place) => id === shown[place]?.id)) {
      const others = shown.slice(collection.length);
      return { collection: [...collection, ...others], totalCount, totalPages, page: lastPage };
    }
  }
}
