import type { Locator, Page } from '@playwright/test';
import { openInApp } from './action-queue';

export async function openIssueCard(page: Page, number: number): Promise<Locator> {
  await openInApp(page, `/issues/${number}`);
  const card = page.locator('app-issue-card-page');
  await card.locator('h1').waitFor();
  await page.locator('ion-loading').waitFor({ state: 'hidden' });
  return card;
}

/** Swipes as a finger does, from slide to slide. */
export async function swipeTo(card: Locator, slide: string): Promise<void> {
  const page = card.page();
  const wanted = card.locator(`.swiper-slide-active[data-slide="${slide}"]`);
  const { x, y, width } = (await card.locator('.swiper').boundingBox())!;
  for (let swipes = 0; swipes < 5 && !(await wanted.count()); swipes++) {
    await page.mouse.move(x + width - 20, y + 20);
    await page.mouse.down();
    await page.mouse.move(x + 20, y + 20, { steps: 5 });
    await page.mouse.up();
    await page.waitForTimeout(400);
  }
  await wanted.waitFor();
}
