import type { Locator, Page } from '@playwright/test';

/** The row of a filter in the open modal. */
export const filter = (page: Page, key: string): Locator =>
  page.locator(`filters-modal [data-filter=${key}]`);

/** Picks one record by its name. */
export async function chooseFilter(page: Page, key: string, name: string): Promise<void> {
  await filter(page, key).tap();
  const picker = page.locator('page-modal-association');
  await picker.locator('input').fill(name);
  await picker.getByRole('checkbox', { name }).first().tap();
  await picker.getByTestId('select').tap();
  await picker.waitFor({ state: 'detached' });
}
