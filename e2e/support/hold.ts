import { expect, type Locator } from '@playwright/test';

/** Opens the menu of an item by a long touch. */
export async function hold(item: Locator): Promise<Locator> {
  const page = item.page();
  await expect(page.locator('ion-loading, app-actions-popover').filter({ visible: true })).toHaveCount(0);
  await item.scrollIntoViewIfNeeded();
  const box = (await item.boundingBox())!;
  const touch = { x: box.x + 40, y: box.y + 15 };
  // A form that is still closing would take the touch.
  const isOnTop = (element: Element, { x, y }: typeof touch) =>
    element.contains(document.elementFromPoint(x, y));
  await expect.poll(() => item.evaluate(isOnTop, touch)).toBe(true);
  const session = await page.context().newCDPSession(page);
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [touch] });
  const menu = page.locator('app-actions-popover');
  await menu.waitFor();
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  return menu;
}
