import type { Page } from './list-answer';
import type { CollectionState } from './paged-rows';

interface Looked<T> {
  /** The page that comes next. */
  page: number;
  shown: readonly T[];
  load: (page: number) => Promise<readonly T[] | undefined>;
  /** Looks at all earlier pages. Otherwise it stops at the first page that holds a known row. */
  isThorough?: boolean;
}

/**
 * When rows leave a list, the rows below them move up, from the next page into pages that are already shown, and the
 * agent would never see them. Returns these rows, or nothing when a page could not be loaded.
 */
export async function missedRows<T extends { id: number }>({
  page,
  shown,
  load,
  isThorough = false,
}: Looked<T>): Promise<T[] | undefined> {
  const missed: T[] = [];
  for (let before = page - 1; before > 0; before--) {
    const rows = await load(before);
    if (!rows) return undefined;
    const found = unseen(rows, shown);
    missed.unshift(...found);
    if (!isThorough && found.length < rows.length) break;
  }
  return missed;
}

interface Above<T> {
  shown: CollectionState<T>;
  /** Rows have left or moved here since the last page came. */
  haveRowsMoved: boolean;
  load: (page: number) => Promise<Page<T> | undefined>;
}

/** Looks for missed rows only when there may be some, and puts them above those of the next page. */
export async function withMissedRows<T extends { id: number }>(
  next: Page<T>,
  isCopy: boolean,
  { shown, haveRowsMoved, load }: Above<T>,
): Promise<Page<T> | undefined> {
  const { collection, totalCount } = shown;
  const page = shown.page + 1;
  const added = unseen(next.rows, collection);
  // The copy has its own order, so rows that the server has not sent yet may stand further up.
  const isCopyBelowServerRows = isCopy && !shown.isCopy;
  const isShortAtEnd = page >= next.totalPages && collection.length + added.length < next.totalCount;
  const isThorough = isCopyBelowServerRows || isShortAtEnd;
  if (!isThorough && !haveRowsMoved && next.totalCount === totalCount) return next;

  const loadRows = async (above: number) => (await load(above))?.rows;
  const missed = await missedRows({ page, shown: collection, load: loadRows, isThorough });
  return missed && { ...next, rows: [...missed, ...(isCopyBelowServerRows ? added : next.rows)] };
}

function unseen<T extends { id: number }>(rows: readonly T[], shown: readonly T[]): T[] {
  const known = new Set(shown.map(({ id }) => id));
  return rows.filter(({ id }) => !known.has(id));
}
