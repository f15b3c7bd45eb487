import { picture, test } from './picture';
import { openInApp } from '../support/open-in-app';

picture('equipment', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/equipments');
  await page.getByTestId('equipment').first().waitFor();
});

picture('equipment-none', async ({ page, signIn, server }) => {
  await signIn();
  await server.refuse('companies/7/equipments', { collection: [], totalCount: 0, totalPages: 0 });
  await openInApp(page, '/companies/7/equipments');
  await page.getByTestId('empty').waitFor();
});

picture('equipment-failed', async ({ page, signIn, server }) => {
  await signIn();
  await server.fail('equipments', 500);
  await openInApp(page, '/equipments');
  await page.getByTestId('load-failed').waitFor();
});

picture('equipment-card', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/equipments/1');
  await page.getByTestId('serial-number').waitFor();
});

picture('equipment-card-offline', async ({ page, signIn, network }) => {
  await signIn();
  await openInApp(page, '/equipments/1');
  await page.getByTestId('serial-number').waitFor();
  await network.off();
  await openInApp(page, '/equipments/2');
  await page.locator('app-record-absence').getByTestId('load-failed').waitFor();
});

picture('nested-equipment', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/equipments/1/nested-equipments');
  await page.getByTestId('nested-equipment').first().waitFor();
  await page.locator('app-nested-equipments-list .toggle').first().tap();
  await page.getByTestId('nested-equipment').nth(22).waitFor();
});

picture('equipment-classes', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/equipments/1');
  await page.locator('app-equipment-card-page .edit-button').tap();
  await page.getByTestId('equipment-class').first().waitFor();
});

picture('new-equipment', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, `/equipments;equipmentFormParams=${encodeURIComponent('{"companyId":1}')}`);
  await page.getByTestId('create-equipment').tap();
  await page.getByTestId('agreements').waitFor();
  await page.getByTestId('submit-equipment').tap();
  await page.locator('lib-field-error').first().waitFor();
});

picture('scanned-equipment', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/qr-scanner-equipments;searchString=SN-1');
  await page.getByTestId('new-issue').first().waitFor();
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 320, height: 640 } });

  picture('equipment-card-320', async ({ page, signIn }) => {
    await signIn();
    await openInApp(page, '/equipments/2');
    await page.getByTestId('serial-number').waitFor();
  });
});
