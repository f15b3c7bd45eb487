import type { Locator, Page } from '@playwright/test';
import { openInApp } from './action-queue';

export async function openIssueCard(page: Page, number: number): Promise<Locator> {
  await openInApp(page, `/issues/${number}`);
  const card = page.locator('app-issue-card-page');
  await card.locator('h1').waitFor();
  return card;
}
