import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { picture } from './picture';

const SECTIONS = 'src/app/pages/component-library/component-library.sections.ts';
const titles = [...readFileSync(SECTIONS, 'utf8').matchAll(/title: '(.+?)'/g)].map(([, title]) => title);

picture('component-library', async ({ page, language }) => {
  await page.goto(`/component-library?language=${language}`);
  await page.locator('lib-action-item').first().waitFor();
});

for (const title of titles) {
  const id = title.toLowerCase().replaceAll(' ', '-');
  picture(`component-library-${id}`, async ({ page, language }) => {
    await page.goto(`/component-library/${id}?language=${language}`);
    await page.locator('app-library-example').first().waitFor();
    await page.waitForLoadState('networkidle');
    await showWhole(page);
  });
}

/** A section is longer than a phone; the picture shows all of it. */
async function showWhole(page: Page): Promise<void> {
  const hidden = await page
    .locator('app-library-section ion-content')
    .evaluate(async (content: HTMLElement & { getScrollElement(): Promise<HTMLElement> }) => {
      const { scrollHeight, clientHeight } = await content.getScrollElement();
      return scrollHeight - clientHeight;
    });
  await page.setViewportSize({ width: 390, height: 844 + hidden });
}
