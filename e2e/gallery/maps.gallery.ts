import type { Page } from '@playwright/test';
import { serveMapTiles } from '../support/map-tiles';
import { openMenu } from '../support/menu';
import { picture, type Scene, test } from './picture';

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
  await scene.page.locator('app-load-failed').waitFor();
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

async function openIssuesMap({ page, signIn }: Scene): Promise<void> {
  await serveMapTiles(page);
  await signIn();
  await page.getByTestId('issues-map').click();
  await waitForTiles(page);
}

picture('issues-map', async (scene) => {
  await openIssuesMap(scene);
});

picture('issues-map-one-ticket', async ({ page, signIn }) => {
  await serveMapTiles(page);
  await signIn();
  await page.getByTestId('issue').first().click();
  await page.getByTestId('show-on-map').click();
  await waitForTiles(page);
});

picture('issues-map-information', async (scene) => {
  await openIssuesMap(scene);
  await scene.page.getByTestId('map-information').click();
});

picture('issues-map-area', async (scene) => {
  await openIssuesMap(scene);
  await scene.page.locator('.cluster-marker').first().click();
  await scene.page.locator('app-map-issues-page').getByTestId('issue').first().waitFor();
});

picture('issues-map-area-empty', async (scene) => {
  await openIssuesMap(scene);
  await scene.server.refuse('issues', { collection: [], totalCount: 0, totalPages: 1 });
  await scene.page.locator('.cluster-marker').first().click();
  await scene.page.locator('app-map-issues-page').getByTestId('empty').waitFor();
});

test.describe('on a phone that knows where it is', () => {
  test.use({
    userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15',
    geolocation: { latitude: 59.93, longitude: 30.33 },
    permissions: ['geolocation'],
  });

  picture('issues-map-own-position', async (scene) => {
    await openIssuesMap(scene);
    await scene.page.getByTestId('focus-on-current-location').click();
    await waitForTiles(scene.page);
  });
});
