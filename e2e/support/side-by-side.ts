import type { Page } from '@playwright/test';
import { measure } from '../../tools/bench/measure';
import { test } from './test';

interface PageSides {
  ours: (page: Page) => Promise<unknown>;
  /** The same with nothing of ours, such as an empty page. */
  bare: (page: Page) => Promise<unknown>;
}

/** For the files in e2e that end in .bench.ts: puts a line into the table of `npm run bench`. */
export function sideBySide(name: string, { ours, bare }: PageSides, rounds = 10): void {
  test(name, async ({ page }, { annotations }) => {
    test.setTimeout(300_000);
    const measured = await measure({ ours: () => ours(page), bare: () => bare(page) }, rounds);
    annotations.push({ type: 'measured', description: JSON.stringify(measured) });
  });
}
