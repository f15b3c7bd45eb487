interface Looked<T> {
  /** The page that comes next. */
  page: number;
  shown: readonly T[];
  load: (page: number) => Promise<readonly T[] | undefined>;
  /** Looks at all pages, where the missed rows may stand above known ones. */
  isThorough?: boolean;
}

/**
 * When rows leave a list, those below move up: from the next page into the ones that are shown already, where nobody
 * would ever see them. Answers these, or nothing when a page could not be had.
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
