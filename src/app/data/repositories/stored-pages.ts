import type { PagedCollection, PagedRecords } from '@app/models/paged';
import { toQueryString } from '@kit/http/query-notation';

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

/** A list without rows, or with only the one that stands for no value, says that the phone has none of them. */
export function holdsNothing(copy: unknown): boolean {
  if (Array.isArray(copy)) return copy.every((row: { value?: unknown }) => row.value === '');
  if (typeof copy !== 'object' || !copy) return copy == null;
  if ('collection' in copy) return holdsNothing(copy.collection);
  if ('data' in copy) return holdsNothing(copy.data);
  return 'records' in copy && holdsNothing(copy.records);
}

/** What says which page is wanted, and in which order; the copy knows no more of what a list was asked for. */
const PAGE_AND_ORDER = new Set(['page', 'sort_by', 'resourceId']);

/** An empty text asks for nothing, but in a list it stands for records that have none. */
const SAYS_SOMETHING = /=.|%5B%5D=/;

/** A search or a filter, which the copy doesn't know: to a slow answer all records are no stand-in for some. */
export const asksForSome = (params: object): boolean =>
  Object.entries(params).some(
    ([name, value]) =>
      !PAGE_AND_ORDER.has(name) && SAYS_SOMETHING.test(toQueryString({ [name]: value as unknown })),
  );
