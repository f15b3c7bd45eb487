import { picture, type Scene, test } from './picture';
import { openInApp } from '../support/open-in-app';

const DRAFT = { documentState: 'drafted', policies: { create: true, create_and_update_document: true } };

/** The goods of the largest document, as of a draft that moves them. */
async function openItems({ page, language, signIn, server }: Scene): Promise<void> {
  const say = (russian: string, english: string) => (language === 'ru' ? russian : english);
  const item = (id: number, name: string, quantity: number, more = {}) => ({
    ...{ id, name, quantity, nomenclatureItemId: id, unit: say('шт.', 'pcs'), itemType: 'material' },
    ...{ fromWarehouseRemainders: 3, toWarehouseRemainders: null, ...more },
  });
  const records = [
    item(1, say('Кольцо группы 8,5 мм', 'Group head ring 8.5 mm'), 2, { vendorCode: 'B-8-5' }),
    item(
      2,
      say(
        'Уплотнение двери холодильной камеры 1200 мм, чёрное',
        'Door gasket of the cold room 1200 mm, black',
      ),
      5,
    ),
    item(3, say('Фильтр G4 592×592', 'Filter G4 592×592'), 1.5),
  ];
  await signIn();
  await server.refuse('material_assets/documents/*/items', {
    ...{ records, totalCount: 3, totalPages: 1 },
    ...DRAFT,
  });
  await openInApp(page, '/material_assets/documents/1/material-assets;documentType=moving');
  await page.getByTestId('item').first().waitFor();
}

picture('document-items', openItems);

async function openForm(scene: Scene): Promise<void> {
  await openItems(scene);
  const { page } = scene;
  await page.getByTestId('actions').nth(1).tap();
  await page.locator('app-actions-popover button').first().tap();
  await page.getByTestId('submit-item').waitFor();
  await page.locator('app-actions-popover').waitFor({ state: 'detached' });
}

picture('document-item-form', openForm);

picture('document-item-form-wrong', async (scene) => {
  await openItems(scene);
  const { page } = scene;
  await page.getByTestId('add').tap();
  await page.getByTestId('submit-item').tap();
  await page.locator('lib-field-error').first().waitFor();
});

picture('document-equipment', async ({ page, language, signIn, server }) => {
  await signIn();
  const records = [1, 2].map((id) => ({
    ...{
      id,
      sequentialId: id,
      displayName: `Frostline FL-1${id}`,
      comment: '',
      serialNumber: `SN-20427${id}`,
    },
    company: { id: 1, sequentialId: 1, name: language === 'ru' ? 'Ромашка' : 'Daisy', active: true },
    canShowCard: id === 1,
  }));
  await server.refuse('material_assets/documents/*/equipments', {
    ...{ records, totalCount: 2, totalPages: 1 },
    ...DRAFT,
  });
  await openInApp(page, '/material_assets/documents/1/equipments');
  await page.getByTestId('add').waitFor();
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 320, height: 640 } });

  picture('document-items-320', openItems);
  picture('document-item-form-320', openForm);
});
