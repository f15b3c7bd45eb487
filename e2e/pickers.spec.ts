import { expect } from '@playwright/test';
import { openInApp } from './support/open-in-app';
import { test } from './support/test';

const COMPANIES = 'collections/companies';

test('a picker goes on loading as the agent scrolls, also after a page that failed', async ({
  signedInPage: page,
  server,
}) => {
  await openInApp(page, '/component-library/pickers');
  await page.locator('#example-several-companies lib-simple-button').tap();
  const rows = page.locator('ion-modal app-association-row');
  const end = page.locator('ion-modal app-list-end');
  await rows.first().waitFor();
  const firstPage = await rows.count();

  await server.fail(COMPANIES, 422, undefined, { times: 1 });
  await end.scrollIntoViewIfNeeded();
  await end.locator('lib-simple-button').tap();
  await expect.poll(() => rows.count()).toBeGreaterThan(firstPage);

  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    await expect(page.getByTestId('next-page')).toHaveCount(0, { timeout: 200 });
  }).toPass();
  const names = await rows.allTextContents();
  expect(new Set(names).size).toBe(names.length);

  // What fits best must not lie above the screen.
  await page.locator('ion-modal input').fill('«');
  await expect(rows.first()).toBeInViewport();
});

test('a picker loads on while its rows do not fill the screen', async ({ signedInPage: page }) => {
  await page.setViewportSize({ width: 390, height: 3000 });
  await openInApp(page, '/component-library/pickers');
  await page.locator('#example-several-companies lib-simple-button').tap();
  await page.locator('ion-modal app-association-row').first().waitFor();
  await expect(page.getByTestId('next-page')).toHaveCount(0);
});

test('a tooltip goes away by itself, and a tapped picture opens the slider', async ({ page }) => {
  await page.clock.install();
  await page.goto('/component-library/ticket-pieces');
  const tooltip = page.locator('ion-popover .text');
  await page.locator('#why').tap();
  await expect(tooltip).toBeVisible();
  await page.clock.runFor(6000);
  await expect(tooltip).toBeHidden();

  const picture = page.locator('[imagesPreview] img:not([aria-busy])').nth(1);
  await expect(picture).toHaveAttribute('src', /^blob:/);
  await picture.tap();
  await page.clock.runFor(1000);
  await expect(page.locator('.swiper-slide-active img')).toHaveAttribute(
    'src',
    (await picture.getAttribute('src')) ?? '',
  );
});
