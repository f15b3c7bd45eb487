import type { Page } from '@playwright/test';
import { AccountServer } from '../../account-server/server';
import { measure } from '../../tools/bench/measure';
import { signIn } from './sign-in';
import { test as base } from './test';

interface Sides<T> {
  ours: (page: Page) => Promise<T>;
  /** The same work on a page without our code. */
  bare: (page: Page, address: string) => Promise<T>;
}

type Figures = Record<string, (work: number[]) => number>;

/** The page of an agent who has just signed in. The bare page shows the same tickets. */
export const test = base.extend<object, { barePage: string }>({
  // The production build, without slow tools for developers such as the log of statements.
  environment: ['production', { scope: 'worker' }],
  barePage: [
    async ({}, use) => {
      const server = await AccountServer.start({ page: 'dist/bare', environment: 'development' });
      await use(server.address);
      await server.stop();
    },
    { scope: 'worker' },
  ],
  page: async ({ page, barePage }, use) => {
    const answer = page.waitForResponse(/\/mobile\/issues\?/);
    await signIn(page);
    const { collection } = (await (await answer).json()) as { collection: unknown[] };
    // Passed as a text, which the browser doesn't parse unless it is used.
    const tickets = JSON.stringify(JSON.stringify(collection));
    await page.addInitScript(
      `if (location.origin === '${barePage}') window.TICKETS = JSON.parse(${tickets})`,
    );
    await use(page);
  },
});

/** For the files in e2e that end in .bench.ts: puts a line into the table of `npm run bench`. */
export function sideBySide(name: string, { ours, bare }: Sides<unknown>, rounds = 10): void {
  test(name, async ({ page, barePage }, { annotations }) => {
    test.setTimeout(300_000);
    const sides = { ours: () => ours(page), bare: () => bare(page, barePage) };
    const measured = await measure(sides, rounds);
    annotations.push({ type: 'measured', description: JSON.stringify(measured) });
  });
}

/** As `sideBySide`, for the work of many frames, of which each figure tells something and becomes a line. */
export function framesSideBySide(name: string, figures: Figures, { ours, bare }: Sides<number[]>): void {
  test(name, async ({ page, barePage }, { annotations }) => {
    test.setTimeout(300_000);
    const frames = { ours: await ours(page), bare: await bare(page, barePage) };
    for (const [figure, count] of Object.entries(figures)) {
      const measured = { figure, ours: count(frames.ours), bare: count(frames.bare) };
      annotations.push({ type: 'measured', description: JSON.stringify(measured) });
    }
  });
}
