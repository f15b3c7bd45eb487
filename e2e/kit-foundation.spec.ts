import type { Locator, Page } from '@playwright/test';
import { expect, test } from './support/test';

test.describe('Alerts of the kit', () => {
  test.beforeEach(({ page }) => page.goto('/component-library/alerts'));

  const shown = (page: Page) => page.locator('ion-modal.ui-alert-modal.show-modal');

  test('written in a template open again after each way to close them', async ({ page }) => {
    for (const close of [() => page.getByText('Понятно').tap(), () => page.touchscreen.tap(20, 20)]) {
      await page.locator('#example-in-a-template lib-simple-button').tap();
      await expect(shown(page)).toBeVisible();
      // A tap beside the alert counts only when it has come to rest.
      await expect(async () => {
        await close();
        await expect(shown(page)).toHaveCount(0, { timeout: 1000 });
      }).toPass();
    }
  });

  test('made by code wait for their answer and leave nothing behind', async ({ page }) => {
    await page.locator('#example-held-until-it-is-answered lib-simple-button').tap();
    await expect(shown(page)).toBeVisible();
    await page.touchscreen.tap(20, 20);
    await expect(shown(page)).toBeVisible();
    await page.getByText('Понятно').tap();
    await expect(page.locator('body > lib-alert, ion-app > ion-modal')).toHaveCount(0);
  });
});

test.describe('Gestures of the kit', () => {
  test.beforeEach(({ page }) => page.goto('/component-library/gestures-and-links'));

  /** Touches the middle of an element, moves to the right and lets go after a while. */
  async function touch(page: Page, element: Locator, distance: number, duration: number): Promise<void> {
    await element.scrollIntoViewIfNeeded();
    const { x, y, height } = (await element.boundingBox())!;
    const at = (way: number) => [{ x: x + 20 + way, y: y + height / 2 }];
    const session = await page.context().newCDPSession(page);
    const start = session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
    for (let way = 15; way <= distance; way += 15) {
      await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(way) });
    }
    // A tap doesn't wait for anything, or it would become a long press on a slow machine.
    if (duration) await page.waitForTimeout(duration);
    await Promise.all([
      start,
      session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
    ]);
  }

  test('tell a long press from a tap', async ({ page }) => {
    const pad = page.locator('#example-long-press .pad');
    await touch(page, pad, 0, 0);
    await touch(page, pad, 0, 800);
    await expect(pad).toHaveText('Нажатий: 1');
  });

  test('know a swipe from the left edge', async ({ page }) => {
    const pad = page.locator('#example-swipe-back .pad');
    await touch(page, pad, 45, 0);
    await touch(page, pad, 150, 0);
    await expect(pad).toContainText('края: 1');
  });

  test('lift a footer with the keyboard, again and again', async ({ page }) => {
    const footer = page.locator('#example-follows-the-keyboard-on-ios footer');
    const offset = () => footer.evaluate((element) => new DOMMatrix(getComputedStyle(element).transform).f);
    for (const lifted of [-120, 0, -120, 0]) {
      await page.locator('#example-follows-the-keyboard-on-ios lib-simple-button').tap();
      await expect.poll(offset).toBe(lifted);
    }
  });
});
