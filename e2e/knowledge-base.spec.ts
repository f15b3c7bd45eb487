import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

test('an agent finds an article by a word, reads it, follows its link and opens its file', async ({
  signedInPage: page,
  network,
}) => {
  await openInApp(page, '/knowledge_base');
  const home = page.locator('knowledge-base');
  await expect(home.getByTestId('section')).toHaveCount(3);
  await home.locator('input').fill('холод / не');
  await home.locator('input').press('Enter');
  const found = page.locator('search');
  await expect(found.getByTestId('empty')).toBeVisible();
  await expect(found.locator('input')).toHaveValue('холод / не');
  await found.locator('input').fill('хладагент');
  await found.locator('input').press('Enter');
  await expect(found.getByTestId('article')).toHaveCount(2);

  await found.getByText('Коды ошибок Aerona').tap();
  const codes = page.locator('article', { hasText: 'датчик воздуха' });
  await codes.getByRole('link', { name: 'давление' }).tap();
  const pressures = page.locator('article', { hasText: 'R-134a' });
  await expect(pressures).toBeVisible();
  await pressures.locator('lib-back-button').tap();
  await codes.locator('lib-back-button').tap();
  await found.getByTestId('toggle').first().tap();
  await expect(found.getByTestId('article').first()).toBeHidden();
  await found.locator('lib-back-button').tap();
  await expect(home.locator('input')).toHaveValue('');

  await home.getByText('Климат и холод').tap();
  await page.locator('section').getByText('Витрина не холодит').tap();
  await page.locator('article').getByTestId('files').tap();
  const file = page.locator('knowledge-base-attachments').getByTestId('attachment');
  const opened = page.waitForEvent('popup');
  await file.getByRole('button').tap();
  await (await opened).close();

  await network.off();
  await openInApp(page, '/knowledge_base/articles/2');
  await expect(page.locator('article').last()).toContainText('Не сохранено на устройстве');
  await openInApp(page, '/knowledge_base/attachments;resource=article;resourceId=1');
  await expect(file.last()).toBeVisible();
});

test('what is not there has its own word, and what was read stays when the server fails', async ({
  signedInPage: page,
  server,
}) => {
  await openInApp(page, '/knowledge_base/articles/no-such-article-99');
  const article = page.locator('article');
  await expect(article).toContainText('Запись удалена, или у вас нет к ней доступа');
  await expect(article.getByTestId('files')).toHaveCount(0);
  await page.locator('ion-alert button').last().tap();

  await openInApp(page, '/knowledge_base/sections');
  const home = page.locator('knowledge-base');
  await expect(home.getByTestId('section')).toHaveCount(3);
  await server.fail('knowledge_base/**', 500);
  await home.getByText('Кассы и сеть').tap();
  await expect(page.locator('section')).toContainText('Не удалось загрузить');
  await server.calm();
  await page.locator('section').getByText('Повторить').tap();
  await expect(page.locator('section').getByTestId('article')).toHaveCount(1);
});
