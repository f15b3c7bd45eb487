import type { PagedCollection, PagedRecords } from '@app/models/paged';
import { toQueryString } from '@kit/http/query-notation';

const PER_PAGE = 20;

type ReadRange<T> = (range: { skip: number; take: number }) => Promise<[T[], number]>;

/** A page of the phone's copy in the form of a server's answer. Without a number it is the first page. */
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

/** A whole stored list as one page. */
export const allRecords = <T>(records: T[]): PagedRecords<T> => ({
  records,
  totalCount: records.length,
  totalPages: 1,
});

/** Whether a copy has no rows, apart from an entry for "no value". */
export function holdsNothing(copy: unknown): boolean {
  if (Array.isArray(copy)) return copy.every((row: { value?: unknown }) => row.value === '');
  if (typeof copy !== 'object' || !copy) return copy == null;
  if ('collection' in copy) return holdsNothing(copy.collection);
  if ('data' in copy) return holdsNothing(copy.data);
  return 'records' in copy && holdsNothing(copy.records);
}

/** Parameters that the copy can follow. It knows no others, such as a search. */
const PAGE_AND_ORDER = new Set(['page', 'sort_by']);

/** An empty parameter asks for nothing. Within a list it asks for records without a value. */
const SAYS_SOMETHING = /=.|%5B%5D=/;

/** Whether only some records are wanted, by a search or filter. The copy can't find these. */
export const asksForSome = (params: object): boolean =>
  Object.entries(params).some(
    ([name, value]) =>
      !PAGE_AND_ORDER.has(name) && SAYS_SOMETHING.test(toQueryString({ [name]: value as unknown })),
  );
