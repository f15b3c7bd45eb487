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
  const known = new Set(shown.map(({ id }) => id));
  const missed: T[] = [];
  for (let before = page - 1; before > 0; before--) {
    const rows = await load(before);
    if (!rows) return undefined;
    const unseen = rows.filter(({ id }) => !known.has(id));
    missed.unshift(...unseen);
    if (!isThorough && unseen.length < rows.length) break;
  }
  return missed;
}
