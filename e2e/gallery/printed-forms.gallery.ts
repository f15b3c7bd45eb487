import { LANDMARKS } from '../../account-server/seed/landmarks';
import { type Scene, picture } from './picture';
import { openInApp } from '../support/open-in-app';

async function openForms({ page, signIn }: Scene): Promise<void> {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.repeated}/printed-forms;canAttachToComment=true`);
  await page.locator('page-printed-forms lib-action-item').first().waitFor();
}

picture('printed-forms', async (scene) => {
  await openForms(scene);
  await scene.page.locator('page-printed-forms lib-action-item').first().tap();
  await scene.page.waitForTimeout(500);
});

picture('printed-forms-generation', async (scene) => {
  await openForms(scene);
  await scene.server.slow('printed_forms/*', 60_000);
  await scene.page.locator('page-printed-forms lib-action-item').first().tap();
  await scene.page.locator('app-actions-popover button').first().tap();
  await scene.page.locator('ion-toast').waitFor();
  await scene.page.waitForTimeout(6000);
});

picture('printed-forms-done', async (scene) => {
  await openForms(scene);
  await scene.page.locator('page-printed-forms lib-action-item').first().tap();
  await scene.page.locator('app-actions-popover button').first().tap();
  await scene.page
    .locator('ion-toast .toast-button, ion-toast')
    .getByText(/Открыть|Open/i)
    .waitFor();
  await scene.page.waitForTimeout(500);
});

picture('printed-forms-offline', async ({ page, network, signIn }) => {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.repeated}`);
  await page.locator('app-issue-card-printed-forms-widget').waitFor();
  await network.off();
  await page.locator('app-issue-card-printed-forms-widget lib-action-item').tap();
  await page.getByTestId('load-failed').waitFor();
});
