import { markStoredCopy } from '@app/core/records/stored-copy';
import type { PagedCollection } from '@app/models/paged';
import { fresherList, isCopy, type ListAnswer, pageOf } from './list-answer';
import type { LoadPage } from './paged-rows';

/** As many rows as a screen draws without a pause. */
export const STEP = 50;

/** The long page that was loaded last, and what is left of it. */
interface Source<T> {
  page: number;
  waiting: readonly T[];
  totalCount: number;
  isLastPage: boolean;
  step: number;
}

/**
 * Hands the rows of a long page on step by step, as the agent scrolls. A stored copy comes as one page, and thousands
 * of rows drawn at once leave the phone without a reaction for seconds.
 */
export function inSteps<T>(loadPage: LoadPage<T>): LoadPage<T> {
  let latest = nothingAsked<T>();
  return async (step) => {
    if (step === 1) latest = nothingAsked();
    // A reload that begins meanwhile has a source of its own.
    const source = latest;
    if (source.waiting.length) return takeStep(source, step);
    const page = source.page + 1;
    const answer = await loadPage(page);
    if (!fill(source, page, answer)) return undefined;
    const rows = takeStep(source, step);
    if (!isCopy(answer)) return rows;
    const fresher = fresherList(answer)?.then((late) =>
      // An agent who has scrolled on stays with the copy.
      source.step === step && fill(source, page, late) ? takeStep(source, step) : undefined,
    );
    return markStoredCopy(rows, fresher);
  };
}

const nothingAsked = <T>(): Source<T> => ({
  page: 0,
  waiting: [],
  totalCount: 0,
  isLastPage: false,
  step: 0,
});

/** False when the answer holds no page. */
function fill<T>(source: Source<T>, page: number, answer: ListAnswer<T>): boolean {
  const received = pageOf(answer);
  if (!received) return false;
  const { rows: waiting, totalCount, totalPages } = received;
  Object.assign(source, { page, waiting, totalCount, isLastPage: page >= totalPages });
  return true;
}

function takeStep<T>(source: Source<T>, step: number): PagedCollection<T> {
  const collection = source.waiting.slice(0, STEP);
  Object.assign(source, { waiting: source.waiting.slice(STEP), step });
  const isEnd = source.isLastPage && !source.waiting.length;
  return { collection, totalCount: source.totalCount, totalPages: isEnd ? step : step + 1 };
}
