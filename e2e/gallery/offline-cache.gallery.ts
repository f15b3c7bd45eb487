import type { Page } from '@playwright/test';
import { marked, reopenWith, type SavedTicket, shownTickets } from '../support/offline-cache';
import { picture, type Scene } from './picture';

const NAMES = [
  ...['issue', 'historyEvents', 'checklists', 'services', 'timeEntries', 'nestedIssues'],
  ...['statuses', 'assignees', 'directories'],
];
const done = (fields = {}) => ({ state: 'cached' as const, lastDownloaded: Date.now(), ...fields });
const saved = (collections = {}): SavedTicket => ({
  ...marked,
  state: 'cached',
  collections: { ...Object.fromEntries(NAMES.map((name) => [name, done()])), ...collections },
});
const outdated = saved({ statuses: done({ payload: { actualStatusCode: 'another' } }) });
/** All is there but one part, which the server is going to refuse. */
const failing: SavedTicket = {
  ...saved({ timeEntries: { state: 'queued', lastDownloaded: 0 } }),
  state: 'loading',
};

/** Ends on the list, whose first tickets are saved in these ways. */
async function open({ page, server, signIn }: Scene, tickets: SavedTicket[]): Promise<void> {
  await signIn();
  const numbers = await shownTickets(page);
  await server.fail('issues/*/time_entries', 500);
  await server.slow('issues/*/history_events', 60_000);
  await reopenWith(page, Object.fromEntries(tickets.map((ticket, index) => [numbers[index], ticket])));
}

const indicator = (page: Page, state: string) =>
  page.locator(`app-offline-state-indicator:has([data-state=${state}])`).first();

const settled = (page: Page) => page.waitForTimeout(800);

async function openFailures({ page }: Scene): Promise<void> {
  await page.locator('ion-toast button').tap();
  await page.locator('app-states-list-row').first().waitFor();
  await settled(page);
}

picture('offline-indicators', async (scene) => {
  await open(scene, [failing, marked, saved(), outdated]);
  await indicator(scene.page, 'error').waitFor();
  await indicator(scene.page, 'loading').waitFor();
});

picture('offline-details', async (scene) => {
  await open(scene, [outdated]);
  await indicator(scene.page, 'outdated').tap();
  await scene.page.getByTestId('statuses').waitFor();
  await settled(scene.page);
});

picture('offline-notice', async (scene) => {
  await open(scene, [failing]);
  await scene.page.locator('ion-toast button').waitFor();
  await settled(scene.page);
});

picture('offline-details-failed', async (scene) => {
  await open(scene, [failing]);
  await openFailures(scene);
});

picture('offline-notice-several', async (scene) => {
  await open(scene, [failing, failing]);
  await scene.page.locator('ion-toast button').waitFor();
  await settled(scene.page);
});

picture('offline-requests-failed', async (scene) => {
  await open(scene, [failing, failing]);
  await openFailures(scene);
});

picture('offline-requests', async (scene) => {
  const { page } = scene;
  await open(scene, [failing, failing, failing]);
  await openFailures(scene);
  const rows = page.locator('app-states-list-row');
  await rows.nth(0).locator('lib-icon-button').first().tap();
  await rows.nth(1).locator('lib-icon-button').first().tap();
  await rows.nth(0).locator('.state').tap();
  await page.locator('ion-popover app-actions-popover').waitFor();
  await settled(page);
});
