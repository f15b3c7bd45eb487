import type { Locator, Page } from '@playwright/test';
import { AccountServer } from '../account-server/server';
import { signIn } from './support/sign-in';
import { sideBySide } from './support/side-by-side';
import { slowDown } from './support/slow-phone';
import { test } from './support/test';

type Scrolled = HTMLElement & { scrollToBottom(): Promise<void> };

const ROUNDS = 5;

let bareServer: AccountServer;

test.beforeAll(async () => {
  bareServer = await AccountServer.start({ page: 'dist/bare', environment: 'development' });
});
test.afterAll(() => bareServer.stop());

test.beforeEach(async ({ page }) => {
  const answer = page.waitForResponse(/\/mobile\/issues\?/);
  await signIn(page);
  const { collection } = (await (await answer).json()) as { collection: unknown[] };
  // Without its stack a development build opens the list, and not the card of the round before.
  await page.addInitScript(`
    localStorage.removeItem('routesStack');
    window.TICKETS = ${JSON.stringify(collection)};
  `);
  await slowDown(page);
});

/** Milliseconds from the tap to the first frame in which the element is on the screen and nothing lies over it. */
async function fromTapTo(page: Page, tapped: Locator, shown: string): Promise<number> {
  const took = page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        let start = 0;
        const begin = ({ timeStamp }: Event) => (start = timeStamp);
        document.addEventListener('click', begin, { capture: true, once: true });
        const isFree = (element: Element) => {
          const { x, y, width, height } = element.getBoundingClientRect();
          const top = document.elementFromPoint(x + width / 2, y + height / 2);
          return width > 0 && element.contains(top);
        };
        const look = () => {
          if (start && [...document.querySelectorAll(selector)].some(isFree))
            resolve(performance.now() - start);
          else requestAnimationFrame(look);
        };
        look();
      }),
    shown,
  );
  await tapped.tap();
  return took;
}

/** Milliseconds of the longest frame until there are twice as many rows. */
async function longestFrame(page: Page, showMore: () => Promise<unknown>): Promise<number> {
  const longest = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const rows = document.getElementsByTagName('app-issues-list-item');
        const wanted = rows.length * 2;
        let [longest, last, areAllThere] = [0, performance.now(), false];
        const look = () => {
          const now = performance.now();
          longest = Math.max(longest, now - last);
          last = now;
          // The last rows are laid out and painted after the frame that finds them.
          if (areAllThere) return resolve(longest);
          areAllThere = rows.length >= wanted;
          requestAnimationFrame(look);
        };
        look();
      }),
  );
  await showMore();
  return longest;
}

async function openList(page: Page, address: string): Promise<void> {
  await page.goto(address);
  await page.getByTestId('issue').first().waitFor();
  // What a start does in the background isn't the tap's.
  await page.waitForTimeout(3000);
}

async function tapTicket(page: Page, address: string, shown: string): Promise<number> {
  await openList(page, address);
  return fromTapTo(page, page.getByTestId('issue').first(), shown);
}

const bare = (page: Page) => tapTicket(page, bareServer.address, 'app-card [data-testid=subject]');
const ours = (page: Page) => tapTicket(page, '/issues', 'app-issue-card-page h1');

sideBySide('tap a ticket up to its card, on a slow phone, next to a bare page', { ours, bare }, ROUNDS);

sideBySide(
  'tap the comments up to the conversation, on a slow phone, next to a bare page',
  {
    ours: async (page) => {
      await ours(page);
      await page.waitForTimeout(2000);
      const comments = page.locator('app-issue-card-footer').getByLabel('История и комментарии');
      return fromTapTo(page, comments, 'page-history-events :is([data-testid=event], [data-testid=empty])');
    },
    bare,
  },
  ROUNDS,
);

sideBySide(
  'longest frame while the next tickets come, on a slow phone, next to a bare page',
  {
    ours: async (page) => {
      await openList(page, '/issues');
      const content = page.locator('app-page-issues ion-content');
      return longestFrame(page, () => content.evaluate((list: Scrolled) => list.scrollToBottom()));
    },
    bare: async (page) => {
      await openList(page, bareServer.address);
      return longestFrame(page, () => page.getByTestId('more').tap());
    },
  },
  ROUNDS,
);
