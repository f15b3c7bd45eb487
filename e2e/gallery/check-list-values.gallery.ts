import type { Page } from '@playwright/test';
import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

async function showPoints({ page, signIn }: Scene): Promise<void> {
  await signIn();
  await openInApp(page, '/component-library/check-list-values');
  await page.locator('#load-points').tap();
  await page.locator('.point').last().waitFor();
}

/** The last point has a value of every kind. */
const open = async (page: Page, button: string): Promise<void> => {
  await page.locator('.point').last().locator(button).tap();
  await page.locator('ion-modal.show-modal').waitFor();
  await page.waitForLoadState('networkidle');
};

picture('check-list-points', showPoints);

picture('check-list-values-entry', async (scene) => {
  await showPoints(scene);
  await open(scene.page, '.enter');
});

picture('check-list-values-offline', async (scene) => {
  await showPoints(scene);
  await scene.network.off();
  await open(scene.page, '.enter');
  await scene.page.locator('[data-testid=quantity-parameter] input').fill('1200');
});

picture('check-list-values', async (scene) => {
  await showPoints(scene);
  await open(scene.page, '.show');
});

picture('check-list-result', async (scene) => {
  await showPoints(scene);
  await open(scene.page, '.result');
  await scene.page.waitForTimeout(700);
});
