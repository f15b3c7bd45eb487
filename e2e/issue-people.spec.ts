import { LANDMARKS } from '../account-server/seed/landmarks';
import type { Colleague } from './support/colleague';
import { openIssueCard } from './support/issue-card';
import { expect, test } from './support/test';

const TICKET = LANDMARKS.partner;

interface People {
  coexecutors: { user: { name: string } }[];
  observers: { name: string }[];
  observer_groups: unknown[];
  contact_observers: unknown[];
}

const peopleOf = (colleague: Colleague) => colleague.get<People>(`issues/${TICKET}`);

test('co-executors are taken off and added one by one, and the card follows', async ({
  signedInPage: page,
  colleague,
}) => {
  const names = async () => (await peopleOf(colleague)).coexecutors.map(({ user }) => user.name);
  const [first, second] = await names();
  const widget = (await openIssueCard(page, TICKET)).locator('app-issue-card-coexecutors-widget');
  const [join, edit] = [widget.locator('.primary'), widget.locator('.secondary')];

  await join.tap();
  await expect(widget.locator('lib-user-with-group')).toHaveCount(3);
  await join.tap();
  await expect(widget.locator('lib-user-with-group')).toHaveCount(2);

  await edit.tap();
  const modal = page.locator('coexecutors-modal');
  for (const name of [first, second]) {
    await modal.locator('li', { hasText: name }).locator('lib-icon-button').tap();
    // The one before may still be fading.
    await page.locator('ion-alert').last().getByText('Ок').tap();
    await expect(modal.locator('li', { hasText: name })).toHaveCount(0);
    await expect(page.locator('ion-alert')).toHaveCount(0);
  }
  await expect(modal).toContainText('Соисполнителей нет');
  await modal.getByTestId('add').tap();
  await page.locator('page-modal-two-level-association').getByText(second).first().tap();
  await expect(modal.locator('li')).toContainText(second);

  // As the phone's own back button does, which closes a modal without a value.
  await page.locator('ion-loading').waitFor({ state: 'hidden' });
  await page.keyboard.press('Escape');
  await expect(widget.locator('lib-user-with-group')).toHaveCount(1);
  expect(await names()).toEqual([second]);
});

test('an empty list of co-executors opens with the choice of the first', async ({ signedInPage: page }) => {
  const card = await openIssueCard(page, LANDMARKS.repeated);
  await card.locator('app-issue-card-coexecutors-widget .secondary').tap();
  await page.locator('page-modal-two-level-association').getByTestId('back').tap();
  await expect(page.locator('coexecutors-modal')).toContainText('Соисполнителей нет');
});

test('what was chosen of observers stays until the server has taken it', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const widget = (await openIssueCard(page, TICKET)).locator('app-issue-card-observers-widget');
  await widget.locator('.primary').tap();
  await expect(widget.locator('lib-user-with-group')).toHaveCount(5);

  await widget.locator('.secondary').tap();
  const modal = page.locator('observers');
  await modal.getByTestId('groups').locator('.reset').tap();
  await modal.getByTestId('contacts').locator('.reset').tap();
  await server.fail('issues/*/observers', 422, undefined, { method: 'PATCH', times: 1 });
  await modal.getByTestId('select').tap();
  await page.locator('ion-loading').waitFor({ state: 'hidden' });
  await expect(modal.getByTestId('groups')).toContainText('Без наблюдателей');

  await modal.getByTestId('select').tap();
  await expect(modal).toHaveCount(0);
  await expect(widget.locator('lib-user-with-group')).toHaveCount(3);
  expect(await peopleOf(colleague)).toMatchObject({ observer_groups: [], contact_observers: [] });
});

test('an impatient second tap does nothing again', async ({ signedInPage: page, server }) => {
  const card = await openIssueCard(page, TICKET);
  const sent = async (path: string) =>
    (await server.requests()).filter((request) => request.method !== 'GET' && request.path.endsWith(path))
      .length;
  const people = {
    coexecutors: 'app-issue-card-coexecutors-widget',
    'observers/subscribes': 'app-issue-card-observers-widget',
  };
  for (const [path, widget] of Object.entries(people)) {
    const button = card.locator(`${widget} .primary`);
    // The answer comes after the last tap, however slow the machine is.
    await server.slow(`**/${path}`, 600_000, { times: 1 });
    // The card may still be moving in.
    await button.tap({ trial: true });
    const { x, y } = (await button.boundingBox())!;
    // All under way at once: an overlay would be there before a tap that waited for the last.
    await Promise.all([1, 2, 3].map(() => page.touchscreen.tap(x + 10, y + 10)));
    await expect.poll(() => sent(path)).toBe(1);
    await server.calm();
    await page.locator('ion-loading').waitFor({ state: 'hidden' });
    expect(await sent(path)).toBe(1);
  }
});
