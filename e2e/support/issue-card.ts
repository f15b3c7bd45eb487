import type { Locator, Page } from '@playwright/test';
import { openInApp } from './open-in-app';

export async function openIssueCard(page: Page, number: number): Promise<Locator> {
  await openInApp(page, `/issues/${number}`);
  const card = page.locator('app-issue-card-page');
  await card.locator('h1').waitFor();
  await page.locator('ion-loading').waitFor({ state: 'hidden' });
  return card;
}

export async function drawFinger(
  page: Page,
  from: number,
  to: number,
  y: number,
  beforeLifting?: () => Promise<void>,
): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: from, y }] });
  for (let step = 1; step <= 5; step++) {
    const touchPoints = [{ x: from + ((to - from) * step) / 5, y }];
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  await beforeLifting?.();
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Draws a finger across an element, from right to left. */
export async function swipe(element: Locator): Promise<void> {
  const { x, y, width } = (await element.boundingBox())!;
  await drawFinger(element.page(), x + width - 20, x + 20, y + 10);
  // The next finger would stop slides that still move.
  const slides = await element.evaluateHandle((touched) =>
    touched.closest('.swiper')!.querySelector('.swiper-wrapper')!,
  );
  await slides.waitForElementState('stable');
}

/** Swipes on, slide by slide, to the wanted one. */
export async function swipeTo(card: Locator, slide: string): Promise<void> {
  const wanted = card.locator(`.swiper-slide-active[data-slide="${slide}"]`);
  for (let swipes = 0; swipes < 5 && !(await wanted.count()); swipes++) await swipe(card.locator('.swiper'));
  await wanted.waitFor();
}
