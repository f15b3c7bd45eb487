import { LANDMARKS } from '../account-server/seed/landmarks';
import { openIssueCard, swipeTo } from './support/issue-card';
import { expect, test } from './support/test';

test('a ticket goes to a partner with the files that the agent chose, and after a refusal is still as written', async ({
  signedInPage: page,
  colleague,
  server,
}) => {
  const path = `issues/${LANDMARKS.partner}`;
  const files = [await colleague.upload('замер.txt'), await colleague.upload('смета.txt')];
  await colleague.post(`${path}/history_events/comments_additions`, { temp_attachments_ids: files });

  const card = await openIssueCard(page, LANDMARKS.partner);
  await swipeTo(card, 'main-info-slide');
  await card.getByTestId('transfer').tap();
  const form = page.locator('app-transfer-to-partner-modal');
  await form.getByTestId('submit').tap();
  await expect(form).toContainText('Выберите партнёра');
  await form.getByTestId('partner').tap();
  await page.locator('.select-partner-modal').getByText('lift-plus / Лифты').tap();
  await form.getByTestId('title').locator('input').fill('Стекло у лифта');
  await form.getByTestId('file').filter({ hasText: 'смета' }).getByRole('checkbox').tap();

  await server.fail(`${path}/partnerships`, 422, { errors: ['Партнёр не принимает заявки'] }, { times: 1 });
  await form.getByTestId('submit').tap();
  await expect(page.locator('ion-toast')).toContainText('Партнёр не принимает заявки');
  await expect(form.getByTestId('title').locator('input')).toHaveValue('Стекло у лифта');
  await form.getByTestId('submit').tap();
  await expect(form).toHaveCount(0);
  const sent = (await server.requests()).findLast(({ path: sentTo }) => sentTo.endsWith('/partnerships'));
  expect(sent?.body).toMatchObject({ title: 'Стекло у лифта', attachment_ids: [files[1]] });

  await expect(card.getByTestId('transfer')).toHaveCount(0);
  await card.getByTestId('partner').tap();
  await expect(page.locator('.issue-card-partner-info-modal')).toContainText('lift-plus / Лифты');
});

test('a ticket of which only the confirmation got lost is with the partner all the same', async ({
  signedInPage: page,
  server,
}) => {
  const card = await openIssueCard(page, LANDMARKS.partner);
  await swipeTo(card, 'main-info-slide');
  await card.getByTestId('transfer').tap();
  const form = page.locator('app-transfer-to-partner-modal');
  await form.getByTestId('partner').tap();
  await page.locator('.select-partner-modal').getByText('lift-plus').tap();
  await server.loseAnswer(`issues/${LANDMARKS.partner}/partnerships`);
  await form.getByTestId('submit').tap();
  await expect(form).toHaveCount(0);
  await expect(card.getByTestId('partner')).toContainText('lift-plus');
});

test('the client of a ticket that a partner has sent is shown as far as the partner tells', async ({
  signedInPage: page,
  network,
}) => {
  const card = await openIssueCard(page, LANDMARKS.longHistory);
  await card.locator('app-issue-client-slide .partner').tap();
  const client = page.locator('partnerships-client-info-modal');
  await expect(client.getByTestId('company')).toContainText('Гостиница «Волна»');
  await expect(client.getByTestId('aim')).toContainText('охрана звонит управляющей');
  await client.locator('lib-back-button').tap();
  await expect(client).toHaveCount(0);

  await network.off();
  await card.locator('app-issue-client-slide .partner').tap();
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(client).toHaveCount(0);
  await expect(card.locator('h1')).toBeVisible();
});
