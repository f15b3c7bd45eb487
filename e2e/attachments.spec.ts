import type { Locator, Page } from '@playwright/test';
import { expect, test } from './support/test';

const PORTRAIT = { width: 390, height: 844 };
const LANDSCAPE = { width: 844, height: 390 };

test('uploads go on after the network was gone, and no file goes up twice', async ({ page, context }) => {
  const arrived: string[] = [];
  page.on('response', (response) => {
    const name = new URL(response.url()).searchParams.get('upload');
    if (name) arrived.push(name);
  });
  await page.goto('/component-library/attachments');
  // A browser fetches what draws alerts with the first of them; on a phone it is there.
  await page.locator('#example-uploaded .remove').first().tap();
  await page.locator('ion-alert button').first().tap();
  const example = page.locator('#example-upload-queue');
  const tiles = example.locator('lib-attachment-item');
  const failed = example.locator('lib-attachment-item.error');
  const unfinished = example.locator('.under-way');

  await page.locator('ion-alert').waitFor({ state: 'detached' });

  // The third one is on its way when the network goes.
  let cut = () => {};
  const isCut = new Promise<void>((resolve) => (cut = resolve));
  const third = page.waitForRequest(/upload=photo-3/);
  await page.route(/upload=photo-3/, (route) => isCut.then(() => route.abort()), { times: 1 });
  await example.locator('lib-simple-button').tap();
  await expect(tiles).toHaveCount(5);
  await third;
  await expect(unfinished).toHaveCount(3);
  await context.setOffline(true);
  cut();
  await expect(failed).toHaveCount(3);

  // The first tap asks for another upload, which the missing network refuses; the next one explains.
  await failed.first().tap();
  await failed.first().tap();
  await expect(page.locator('ion-alert')).toContainText('photo-3.jpg');
  await context.setOffline(false);
  await page.locator('ion-alert button').last().tap();
  await expect(failed).toHaveCount(2);
  await failed.first().tap();
  await expect(failed).toHaveCount(1);
  await failed.first().tap();

  await expect(failed).toHaveCount(0);
  await expect(unfinished).toHaveCount(0);
  expect(arrived).toEqual([1, 2, 3, 4, 5].map((number) => `photo-${number}.jpg`));
});

test('a signature survives turning the phone', async ({ page }) => {
  await page.setViewportSize(PORTRAIT);
  await page.goto('/component-library/custom-parameters');
  const example = page.locator('#example-signature');
  await example.locator('lib-simple-button').first().tap();

  const canvas = page.locator('ion-modal canvas');
  await drawLine(page, canvas);
  const narrow = await canvas.evaluate(({ clientWidth }) => clientWidth);
  await page.setViewportSize(LANDSCAPE);
  await expect.poll(() => canvas.evaluate(({ clientWidth }) => clientWidth)).toBeGreaterThan(narrow);
  await page.locator('ion-modal ion-footer lib-simple-button').last().tap();

  const signature = example.locator('lib-value-presenter img');
  await expect(signature).toBeVisible();
  const { proportion, ink } = await signature.evaluate(readSignature);
  expect(proportion).toBeCloseTo(560 / 300, 1);
  expect(ink.left).toBeCloseTo(0.2, 1);
  expect(ink.right).toBeCloseTo(0.8, 1);
});

/** From a fifth of the width to four fifths, half-way down. */
async function drawLine(page: Page, canvas: Locator): Promise<void> {
  await expect(canvas).toBeVisible();
  const { x, y, width, height } = (await canvas.boundingBox())!;
  await page.mouse.move(x + width * 0.2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width * 0.8, y + height / 2, { steps: 20 });
  await page.mouse.up();
}

/** How far the ink reaches, as shares of the picture's width. */
function readSignature(element: Element): { proportion: number; ink: { left: number; right: number } } {
  const image = element as HTMLImageElement;
  const { naturalWidth: width, naturalHeight: height } = image;
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d')!;
  context.drawImage(image, 0, 0);
  const { data } = context.getImageData(0, 0, width, height);
  const inked = Array.from({ length: width }, (_, x) => x).filter((x) =>
    Array.from({ length: height }, (_, y) => data[4 * (y * width + x) + 3]).some((alpha) => alpha > 0),
  );
  return { proportion: width / height, ink: { left: inked[0] / width, right: inked.at(-1)! / width } };
}
