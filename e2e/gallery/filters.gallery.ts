import { picture } from './picture';

picture('issues-options', async ({ page, signIn }) => {
  await signIn();
  await page.getByTestId('fast-filter').nth(2).tap();
  await page.getByTestId('filters-set').waitFor();
  await page.getByTestId('options').tap();
  await page.getByTestId('filters').waitFor();
});

picture('issues-display-fields', async ({ page, signIn }) => {
  await signIn();
  await page.getByTestId('options').tap();
  await page.getByTestId('shown-fields').tap();
  const rows = page.locator('visible-issue-attributes-modal app-association-row button');
  await rows.last().tap();
  await rows.last().scrollIntoViewIfNeeded();
});

picture('issues-narrow', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await signIn();
  await page.getByTestId('issue').first().waitFor();
  await page.getByTestId('fast-filter').first().waitFor();
});

picture('issues-filters-narrow', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await signIn();
  await page.getByTestId('fast-filter').nth(3).tap();
  await page.getByTestId('filters-set').waitFor();
  await page.getByTestId('options').tap();
  await page.getByTestId('filters').tap();
  await page.locator('filters-modal app-filter-row').first().waitFor();
});
