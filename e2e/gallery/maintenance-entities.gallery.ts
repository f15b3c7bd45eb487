import { picture, test } from './picture';
import { openInApp } from '../support/open-in-app';

picture('service-aims', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/maintenance_entities');
  await page.getByTestId('maintenance-entity').first().waitFor();
});

picture('service-aims-none', async ({ page, signIn, server }) => {
  await signIn();
  await server.refuse('maintenance_entities', { records: [], totalCount: 0, totalPages: 0 });
  await openInApp(page, '/maintenance_entities');
  await page.getByTestId('empty').waitFor();
});

picture('service-aim-card', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/maintenance_entities/3');
  await page.getByTestId('observers').waitFor();
});

picture('service-aim-schedule', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/maintenance_entities/1');
  await page.getByTestId('schedule').tap();
  await page.getByTestId('exception-day').first().waitFor();
});

picture('structure-plan', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/companies/1');
  await page.locator('app-company-card-page').getByTestId('plan').tap();
  await page.locator('structure-plan-page .figure').nth(1).tap();
  await page.getByTestId('object').waitFor();
});

picture('structure-plan-none', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/maintenance_entities/2');
  await page.locator('maintenance-entity-card-page').getByTestId('plan').tap();
  await page.getByTestId('empty').waitFor();
});

picture('structure-plan-failed', async ({ page, signIn }) => {
  await signIn();
  await page.route('**/files/plans/**', (route) => route.abort());
  await openInApp(page, '/companies/1');
  await page.locator('app-company-card-page').getByTestId('plan').tap();
  await page.getByTestId('load-failed').waitFor();
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 320, height: 640 } });

  picture('service-aim-card-320', async ({ page, signIn }) => {
    await signIn();
    await openInApp(page, '/maintenance_entities/1');
    await page.getByTestId('schedule').waitFor();
  });
});
