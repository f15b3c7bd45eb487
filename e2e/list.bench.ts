import type { Page } from '@playwright/test';
import { workPerFrame } from './support/frames';
import { lengthenList } from './support/long-list';
import { readTo } from './support/read-to';
import { framesSideBySide } from './support/side-by-side';
import { slowDown } from './support/slow-phone';

/** Pixels that a finger moves the rows by from frame to frame. */
const [FLINGING, READING] = [100, 20];

const SMOOTHNESS = {
  '% of frames over 50 ms': (frames: number[]) =>
    (100 * frames.filter((work) => work > 50).length) / frames.length,
  'longest frame': (frames: number[]) => Math.max(...frames),
};
const WORK = { work: (frames: number[]) => frames.reduce((sum, work) => sum + work, 0) };

async function openList(page: Page, address = '/issues'): Promise<void> {
  await page.goto(address);
  await page.getByTestId('issue').first().waitFor();
  // What a start does in the background isn't the list's.
  await page.waitForTimeout(3000);
}

const scroll = (page: Page, pixels: number, count: number) =>
  readTo(page.locator('app-issues-list-item'), count, pixels);

async function openLongList(page: Page, tickets: number): Promise<void> {
  await lengthenList(page, tickets);
  await openList(page);
  await scroll(page, 10 * FLINGING, tickets);
  await slowDown(page);
}

/** All rows of the bare page are there from the start. */
async function scrollBare(page: Page, address: string, pixels: number): Promise<number[]> {
  await openList(page, address);
  for (let count = 20; count < 100; count += 20) await page.getByTestId('more').tap();
  return workPerFrame(page, () => scroll(page, pixels, 100));
}

framesSideBySide('fling through 200 tickets, on a slow phone', SMOOTHNESS, {
  ours: async (page) => {
    await slowDown(page);
    await openList(page);
    return workPerFrame(page, () => scroll(page, FLINGING, 200));
  },
  bare: (page, address) => scrollBare(page, address, FLINGING),
});

framesSideBySide('read through 100 tickets, on a slow phone', SMOOTHNESS, {
  ours: async (page) => {
    await slowDown(page);
    await openList(page);
    return workPerFrame(page, () => scroll(page, READING, 100));
  },
  bare: (page, address) => scrollBare(page, address, READING),
});

framesSideBySide('look at a list of 700 tickets for 3 s, on a slow phone', WORK, {
  ours: async (page) => {
    await openLongList(page, 700);
    await page.waitForTimeout(2000);
    return workPerFrame(page, () => page.waitForTimeout(3000));
  },
  bare: async (page, address) => {
    await openList(page, address);
    return workPerFrame(page, () => page.waitForTimeout(3000));
  },
});

framesSideBySide('go back from a card to a list of 1000 tickets, on a slow phone', WORK, {
  ours: async (page) => {
    await openLongList(page, 1000);
    // Further down the server doesn't know them.
    await page.getByTestId('issue').nth(150).locator('.number').last().tap();
    const back = page.locator('app-issue-card-page lib-back-button');
    await back.waitFor();
    await page.waitForTimeout(3000);
    // Asking the page where the button is would be its work too.
    const { x, y } = (await back.boundingBox())!;
    return workPerFrame(page, async () => {
      await page.touchscreen.tap(x + 10, y + 10);
      await page.waitForTimeout(5000);
    });
  },
  bare: async (page, address) => {
    await openList(page, address);
    await page.getByTestId('issue').first().tap();
    await page.waitForTimeout(1000);
    return workPerFrame(page, async () => {
      await page.goBack();
      await page.waitForTimeout(5000);
    });
  },
});
