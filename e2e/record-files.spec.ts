import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

const PHOTO = { name: 'щит.png', mimeType: 'image/png', buffer: Buffer.from('not quite a photo') };

test('files come to a service aim and go, and nothing that was chosen is lost on the way', async ({
  signedInPage: page,
  server,
  network,
}) => {
  await openInApp(page, '/maintenance_entities/1/attachments');
  const list = page.locator('maintenance-entity-attachments');
  const files = list.getByTestId('attachment');
  await expect(files).toHaveCount(2);

  await server.refuse(
    'companies/maintenance_entities/*/attachments',
    { errors: { base: ['Слишком много'] } },
    {
      method: 'POST',
      times: 1,
    },
  );
  const form = page.locator('page-attachment');
  const sendPhoto = async () => {
    await list.getByTestId('add').tap();
    const chooser = page.waitForEvent('filechooser');
    await form.getByTestId('choose-files').tap();
    await (await chooser).setFiles(PHOTO);
    await form.getByTestId('add-files').tap();
  };
  await sendPhoto();
  await expect(page.locator('ion-toast', { hasText: 'Слишком много' })).toBeVisible();
  await expect(form).toContainText(PHOTO.name);
  await form.getByTestId('add-files').tap();
  await expect(form).toHaveCount(0);
  const added = files.filter({ hasText: PHOTO.name });
  await expect(added).toHaveCount(1);

  await added.getByTestId('delete').tap();
  await page.locator('ion-alert').getByText('Удалить', { exact: true }).tap();
  await expect(files).toHaveCount(2);

  // Sent again, the photo would be there twice.
  await server.cut('companies/maintenance_entities/*/attachments', 'half', { method: 'POST', times: 1 });
  await sendPhoto();
  await page.locator('ion-alert', { hasText: 'Сервер не ответил' }).getByRole('button', { name: 'Ок' }).tap();
  await form.locator('lib-back-button').tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Ок' }).tap();
  await expect(added).toHaveCount(1);

  await network.off();
  await list.getByTestId('add').tap();
  await expect(page.locator('ion-toast', { hasText: 'без сети' })).toBeVisible();
  await expect(form).toHaveCount(0);
});

test('without a network a list that was loaded is there, an empty one is empty, another is not on the phone', async ({
  signedInPage: page,
  network,
}) => {
  const list = (path: string) => openInApp(page, path);
  await list('/equipments/1/attachments');
  await expect(page.locator('equipment-attachments').getByTestId('attachment')).toHaveCount(1);
  await list('/companies/2/attachments');
  await expect(page.locator('company-attachments').getByTestId('empty')).toBeVisible();
  await list('/issues');
  await expect(page.locator('equipment-attachments, company-attachments')).toHaveCount(0);

  await network.off();
  await list('/equipments/1/attachments');
  await expect(page.locator('equipment-attachments').getByTestId('attachment')).toHaveCount(1);
  await expect(page.locator('equipment-attachments').getByTestId('add')).toBeVisible();
  await list('/companies/2/attachments');
  // The first visit's page may still be on its way out.
  await expect(page.locator('company-attachments').last().getByTestId('empty')).toBeVisible();
  await list('/knowledge_base/attachments;resource=article;resourceId=1');
  const article = page.locator('knowledge-base-attachments');
  await expect(article).toContainText('Не сохранено на устройстве');

  await network.on();
  await expect(article.getByTestId('attachment').or(article.getByTestId('empty'))).toBeVisible();
});
