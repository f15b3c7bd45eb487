/*
 * Walks through the client lists, the cards of companies and contacts, and the pages behind them.
 * Pages are opened inside the running app, where an earlier page may still be in the document,
 * which is why some locators take the last match. The offline parts depend on order: what is
 * visited with the network on can be shown later, and what was not visited has to say so.
 */
import { openInApp } from './support/open-in-app';
import { readUntil } from './support/read-to';
import { expect, test } from './support/test';

test('an agent finds a client by a word and a company’s people, and keeps the lists without a network', async ({
  signedInPage: page,
  network,
}) => {
  await openInApp(page, '/clients');
  const clients = page.locator('app-clients-page');
  // Companies and contacts use the same test id, so this locator counts whichever list is shown.
  const rows = clients.getByTestId('client');
  await expect(rows.first()).toBeVisible();

  await clients.getByTestId('open-search').tap();
  await clients.locator('input').fill('луко');
  await expect(rows).toHaveCount(1);
  await clients.getByTestId('contacts').tap();
  // More than one row shows that the word searched among the companies does not narrow the
  // contacts.
  await expect(rows.nth(1)).toBeVisible();
  await clients.getByTestId('companies').tap();
  await expect(clients.locator('input')).toHaveValue('луко');
  // The search of the other list ends, too.
  await clients.getByTestId('contacts').tap();
  await clients.locator('lib-back-button').tap();
  await clients.getByTestId('companies').tap();
  // The search left a single row, so reaching a sixth one proves that the whole list is back.
  await readUntil(rows, rows.nth(5));

  // Goes offline before leaving the page, so that the return has to be served from what the phone
  // kept.
  await network.off();
  await openInApp(page, '/issues');
  await openInApp(page, '/clients');
  await expect(clients.last().getByTestId('client').first()).toBeVisible();
});

test('from a company the agent comes to its tickets and people, and back to where they were', async ({
  signedInPage: page,
}) => {
  await openInApp(page, '/clients');
  await page.locator('app-companies-list-item').first().tap();
  const card = page.locator('app-company-card-page');
  await expect(card.locator('app-card-slide').first()).toBeVisible();
  // The card's second link leads to the people and its first to the tickets.
  await card.getByTestId('link').nth(1).tap();
  const contact = page.locator('app-contacts-list-page').getByTestId('contact').first();
  await contact.tap();
  await expect(page.locator('app-contact-card-page app-card-slide').first()).toBeVisible();
  await page.locator('app-contact-card-page lib-back-button').tap();
  // Two steps back, from the contact to the list and from the list to the company, whose card must
  // still work for the next link.
  await page.locator('app-contacts-list-page').locator('lib-back-button').tap();
  await card.getByTestId('link').first().tap();
  await expect(page.locator('app-owner-issues-page').getByTestId('issue').first()).toBeVisible();
});

test('a deleted client, and people whom the phone never had, are told from a failure and from none', async ({
  signedInPage: page,
  network,
}) => {
  for (const path of ['/companies/99999', '/contacts/99999']) {
    await openInApp(page, path);
    // Both cards use the same frame and the first may still be there on the second round, so the
    // last one is checked.
    await expect(page.locator('app-card-frame').last()).toContainText('Запись удалена');
  }
  await openInApp(page, '/maintenance_entities/1');
  // The card must have loaded before the network goes. This is what lets the phone say later that
  // the entity has no contacts, rather than that it does not know.
  await expect(page.locator('maintenance-entity-card-page').getByTestId('link').first()).toBeVisible();
  await openInApp(page, '/equipments/2');
  await expect(page.locator('app-equipment-card-page').getByTestId('link').first()).toBeVisible();
  await network.off();
  await openInApp(page, '/companies/1/contacts');
  // Company 1 was not opened in this test, so the phone cannot tell whether it has people and must
  // not claim that there are none.
  await expect(page.locator('app-contacts-list-page')).toContainText('Не сохранено на устройстве');
  await openInApp(page, '/maintenance_entities/1/contacts');
  await expect(page.locator('app-contacts-list-page').last()).toContainText('Список контактов пуст');
  await openInApp(page, '/equipments/2/nested-equipments');
  // The equipment's card was opened online, so here too the answer is an empty list and not
  // missing data.
  await expect(page.locator('app-nested-equipments-page')).toContainText('Оборудование не найдено');
});
