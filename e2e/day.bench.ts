import type { Locator, Page } from '@playwright/test';
import { sideBySide, test } from './support/side-by-side';
import { slowDown } from './support/slow-phone';

const ROUNDS = 5;

test.beforeEach(({ page }) => slowDown(page));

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

const bare = (page: Page, address: string) => tapTicket(page, address, 'app-card [data-testid=subject]');
const ours = (page: Page) => tapTicket(page, '/issues', 'app-issue-card-page h1');

sideBySide('tap a ticket up to its card', { ours, bare }, ROUNDS);

sideBySide(
  'tap the comments up to the conversation',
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
