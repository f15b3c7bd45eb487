import { asReading, reshaped } from '@app/core/records/reading';
import type { PagedCollection } from '@app/models/paged';
import { type Page, pageOf } from './list-answer';
import type { LoadPage } from './paged-rows';

/** As many rows as a screen draws without a pause. */
export const STEP = 50;

/** The long page that was loaded last, and its rows that are not shown yet. */
interface Source<T> {
  page: number;
  waiting: readonly T[];
  totalCount: number;
  isLastPage: boolean;
  step: number;
}

/**
 * Hands on the rows of a long page in steps as the agent scrolls. The phone's copy comes as one page, and thousands of
 * rows drawn at once would freeze the app for seconds. It can't go back to an earlier step, which `PagedList` may ask
 * for: use it with `PagedRows` only.
 */
export function inSteps<T>(loadPage: LoadPage<T>): LoadPage<T> {
  let latest = nothingAsked<T>();
  return async (step) => {
    if (step === 1) latest = nothingAsked();
    // A reload that begins meanwhile has its own source.
    const source = latest;
    if (source.waiting.length) return takeStep(source, step);
    const page = source.page + 1;
    const reading = reshaped(asReading(await loadPage(page)), pageOf);
    return reshaped(reading, (received) => {
      // An agent who has scrolled on keeps the phone's copy, even if the server still answers.
      if (source.step > step) return undefined;
      fill(source, page, received);
      return takeStep(source, step);
    });
  };
}

const nothingAsked = <T>(): Source<T> => ({
  page: 0,
  waiting: [],
  totalCount: 0,
  isLastPage: false,
  step: 0,
});

function fill<T>(source: Source<T>, page: number, { rows, totalCount, totalPages }: Page<T>): void {
  Object.assign(source, { page, waiting: rows, totalCount, isLastPage: page >= totalPages });
}

function takeStep<T>(source: Source<T>, step: number): PagedCollection<T> {
  const collection = source.waiting.slice(0, STEP);
  Object.assign(source, { waiting: source.waiting.slice(STEP), step });
  const isEnd = source.isLastPage && !source.waiting.length;
  return { collection, totalCount: source.totalCount, totalPages: isEnd ? step : step + 1 };
}
