import type { Page } from '@playwright/test';
import { serveMapTiles } from '../support/map-tiles';
import { openMenu } from '../support/menu';
import { picture, type Scene } from './picture';

async function openEmployeesMap({ page, signIn }: Scene): Promise<void> {
  await serveMapTiles(page);
  await signIn();
  await openMenu(page);
  await page.getByTestId('employees-map').click();
}

/** The first view settles half a second after the map is there. */
async function waitForTiles(page: Page): Promise<void> {
  await page.getByTestId('map').waitFor();
  await page.waitForTimeout(800);
  await page.locator('.leaflet-tile-loaded').first().waitFor();
}

picture('employees-map', async (scene) => {
  await openEmployeesMap(scene);
  await waitForTiles(scene.page);
  await scene.page.locator('img[src*=marker-green]').click();
  await scene.page.locator('.leaflet-popup').click({ trial: true });
});

picture('employees-map-loading', async (scene) => {
  await scene.server.slow('users/geolocations', 20_000);
  await openEmployeesMap(scene);
  await scene.page.getByTestId('employees-loading').click({ trial: true });
});

picture('employees-map-failed', async (scene) => {
  await scene.server.fail('users/geolocations', 500);
  await openEmployeesMap(scene);
  await waitForTiles(scene.page);
});

picture('employees-map-empty', async (scene) => {
  await scene.server.refuse('users/geolocations', []);
  await openEmployeesMap(scene);
  await waitForTiles(scene.page);
});

picture('employees-map-offline', async ({ page, network, signIn }) => {
  await signIn();
  await openMenu(page);
  await network.off();
  await page.getByTestId('employees-map').click();
  await page.locator('ion-toast').waitFor();
});
