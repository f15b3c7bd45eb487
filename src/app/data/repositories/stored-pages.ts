import type { PagedCollection, PagedRecords } from '@app/models/paged';

const PER_PAGE = 20;

type ReadRange<T> = (range: { skip: number; take: number }) => Promise<[T[], number]>;

/** A page of the local copy in the shape in which the server answers one; without a number it is the first. */
export async function storedCollection<T>(
  page: number | undefined,
  read: ReadRange<T>,
  perPage = PER_PAGE,
): Promise<PagedCollection<T>> {
  const [collection, totalCount] = await read({ skip: ((page || 1) - 1) * perPage, take: perPage });
  return { collection, totalCount, totalPages: Math.ceil(totalCount / perPage) };
}

export async function storedRecords<T>(
  page: number | undefined,
  read: ReadRange<T>,
  perPage = PER_PAGE,
): Promise<PagedRecords<T>> {
  const { collection: records, ...counts } = await storedCollection(page, read, perPage);
  return { records, ...counts };
}

/** A whole stored list as its only page. */
export const allRecords = <T>(records: T[]): PagedRecords<T> => ({
  records,
  totalCount: records.length,
  totalPages: 1,
});
