import type { Page } from '@playwright/test';
import { openLink } from './support/links';
import { serveMapTiles } from './support/map-tiles';
import { openMenu } from './support/menu';
import { openInApp } from './support/open-in-app';
import { readTo } from './support/read-to';
import { seeTickets, signOut, submitSignIn, watchForCopy } from './support/sign-in';
import { expect, test } from './support/test';

/** What the server's answers, as the app keeps them, let the agent do. */
function access(page: Page) {
  return page.evaluate(() => {
    const stored = <T>(key: string) => JSON.parse(localStorage.getItem(key) ?? 'null') as T;
    const user = stored<Record<string, unknown> & { role_ids: number[] }>('CapacitorStorage.CURRENT_USER');
    const permissions = stored<Record<number, Record<number, object>>>('employeePermissions');
    return {
      id: user.id as number,
      token: localStorage.getItem('CapacitorStorage.ACCESS_TOKEN')!,
      actions: user.role_ids.flatMap((role) => Object.keys(permissions[role][0])),
      sections: Object.keys(user).filter((key) => key.startsWith('can_') && user[key] === true),
    };
  });
}

const shownTotal = async (page: Page) =>
  Number(await page.locator('lib-page-title .count-badge').innerText());

test('a second agent of the phone finds nothing of the first one’s, and sees only what they may', async ({
  signedInPage: page,
  server,
  network,
}) => {
  const first = await access(page);
  const firstTotal = await shownTotal(page);
  expect(first.actions).toContain('create');
  expect(first.sections).toContain('can_show_warehouses');
  const allTickets = page.getByTestId('all-issues');
  await page.getByTestId('fast-filter').first().tap();
  await expect(allTickets).toHaveAttribute('aria-pressed', 'false');
  await signOut(page);
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain(first.token);

  const asked = (await server.requests()).length;
  const copy = watchForCopy(page);
  await submitSignIn(page, { login: 'trainee' });
  await seeTickets(page);
  await expect(allTickets).toHaveAttribute('aria-pressed', 'true');
  const second = await access(page);
  const secondTotal = await shownTotal(page);
  expect(second.actions).not.toContain('create');
  expect(second.sections).toEqual([]);
  expect(secondTotal).toBeLessThan(firstTotal);

  const requests = (await server.requests()).slice(asked).filter(({ path }) => path !== 'auth');
  expect(new Set(requests.map(({ headers }) => headers['authorization']))).toEqual(
    new Set([`Bearer ${second.token}`]),
  );
  expect(new Set(requests.map(({ headers }) => headers['x-wexlon-userid']))).toEqual(
    new Set([String(second.id)]),
  );

  const tickets = page.getByTestId('issue');
  await readTo(tickets, secondTotal);
  await expect(tickets).toHaveCount(secondTotal);
  const shown = await tickets.allTextContents();
  await copy.isStored();
  await network.off();
  await page.reload();
  await readTo(tickets, secondTotal);
  await expect(tickets).toHaveText(shown);
  expect(await shownTotal(page)).toBe(secondTotal);
});

test('the browser’s back button leads nobody to the pages of an agent who has left', async ({
  signedInPage: page,
}) => {
  await openInApp(page, '/clients');
  await page.locator('app-clients-page').waitFor();
  await openInApp(page, '/issues');
  await signOut(page);
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL(/login$/);
  await expect(page.getByTestId('submit')).toBeVisible();
});

const notAuthorized = (page: Page) => page.locator('ion-alert').filter({ hasText: 'Вы не авторизованы' });

test('an agent whose token has ended is told so and signed out', async ({ signedInPage: page, server }) => {
  await server.fail('multiple_roles/permissions', 401);
  await page.reload();
  await expect(notAuthorized(page)).toBeVisible();
  await expect(page).toHaveURL(/issues/);
  await notAuthorized(page).getByRole('button', { name: 'Ок' }).click();
  await expect(page.getByTestId('submit')).toBeVisible();
});

test('the late refusal of an agent who has left signs nobody out', async ({ signedInPage: page, server }) => {
  const askedForTickets = async () =>
    (await server.requests()).filter(({ path }) => path === 'issues').length;
  await seeTickets(page);
  await server.disturb({ path: 'issues', answer: { status: 401 }, overtaken: true, times: 1 });
  await page.reload();
  await expect.poll(askedForTickets).toBe(2);
  await signOut(page);

  // The answer to this agent's request for tickets lets the other one go.
  await submitSignIn(page, { login: 'dispatcher' });
  await seeTickets(page);
  await openMenu(page);
  await expect(notAuthorized(page)).toHaveCount(0);
});

test('a forced sign-out closes whatever the agent had open', async ({ signedInPage: page, server }) => {
  await serveMapTiles(page);
  await openMenu(page);
  await page.getByTestId('employees-map').click();
  await page.getByTestId('map').waitFor();
  await server.fail('multiple_roles/permissions', 401);
  // The app comes back from the background and looks what the agent may do.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await notAuthorized(page).getByRole('button', { name: 'Ок' }).click();
  await page.getByTestId('submit').waitFor();
  const windows = page.locator('ion-modal, ion-popover, ion-alert').filter({ visible: true });
  await expect(windows).toHaveCount(0);
});

test('no link opens the sign-in page for somebody who is signed in', async ({ signedInPage: page }) => {
  await seeTickets(page);
  for (const path of ['%6Cogin', '/login', 'login;a=1', 'start-failed']) {
    await openLink(page, `https://demo.wexlon.ru/${path}`);
  }
  await openLink(page, 'https://demo.wexlon.ru/async-actions');
  await page.waitForURL('**/async-actions');
  await page.goBack();
  await expect(page).toHaveURL(/issues$/);
});
