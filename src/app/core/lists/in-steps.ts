import { pageOf } from './list-answer';
import type { LoadPage } from './paged-rows';

/** As many rows as a screen draws without a pause. */
export const STEP = 50;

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
    if (!source.waiting.length) {
      const page = source.page + 1;
      const answer = pageOf(await loadPage(page));
      if (!answer) return undefined;
      const { rows, totalCount, totalPages } = answer;
      Object.assign(source, { page, waiting: [...rows], totalCount, isLastPage: page >= totalPages });
    }
    const collection = source.waiting.slice(0, STEP);
    source.waiting = source.waiting.slice(STEP);
    const isEnd = source.isLastPage && !source.waiting.length;
    return { collection, totalCount: source.totalCount, totalPages: isEnd ? step : step + 1 };
  };
}

const nothingAsked = <T>() => ({ page: 0, waiting: [] as T[], totalCount: 0, isLastPage: false });
