import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

picture('warehouses', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/warehouses');
  await page.getByTestId('warehouse').first().waitFor();
});

picture('warehouses-loading', async ({ page, signIn, server }) => {
  await signIn();
  await server.slow('warehouses', 60_000);
  await openInApp(page, '/warehouses');
  await page.getByTestId('loading').waitFor();
});

picture('warehouses-none', async ({ page, signIn, server }) => {
  await signIn();
  await server.refuse('warehouses', { records: [], totalCount: 0, totalPages: 0 });
  await openInApp(page, '/warehouses');
  await page.getByTestId('empty').waitFor();
});

picture('warehouses-failed', async ({ page, signIn, server }) => {
  await signIn();
  await server.fail('warehouses', 500);
  await openInApp(page, '/warehouses');
  await page.getByTestId('load-failed').waitFor();
});

picture('warehouse-people', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/warehouses/2');
  await page.getByTestId('assignees').locator('lib-select-field').tap();
  await page.getByTestId('person').nth(1).waitFor();
});

picture('warehouse-card', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/warehouses/3');
  await page.getByTestId('status').waitFor();
});

picture('warehouse-remainders', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/warehouses/1/remainders');
  await page.getByTestId('remainder').first().waitFor();
});

picture('warehouse-equipment', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/warehouses/1/equipments');
  await page.getByTestId('equipment').first().waitFor();
});
