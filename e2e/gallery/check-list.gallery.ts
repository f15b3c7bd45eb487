import { LANDMARKS } from '../../account-server/seed/landmarks';
import { openInApp } from '../support/action-queue';
import { picture, type Scene } from './picture';

async function openCheckList({ page, signIn }: Scene): Promise<void> {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.checkList}/check-lists`);
  await page.locator('app-check-list-item').first().waitFor();
}

picture('check-list', openCheckList);

picture('check-list-open', async (scene) => {
  await openCheckList(scene);
  await scene.page.getByTestId('toggle-all').tap();
  await scene.page.waitForTimeout(300);
});

picture('check-list-create', async (scene) => {
  await openCheckList(scene);
  await scene.page.getByTestId('create').tap();
  await scene.page.locator('app-actions-popover').waitFor();
});

picture('check-list-item-form', async (scene) => {
  await openCheckList(scene);
  await scene.page.getByTestId('create').tap();
  await scene.page.locator('app-actions-popover button').first().tap();
  const form = scene.page.locator('app-check-list-item-form-modal');
  await form.getByTestId('required').locator('lib-toggle').tap();
  await form.getByTestId('submit').tap();
  await scene.page.waitForTimeout(500);
});

picture('check-list-templates', async (scene) => {
  await openCheckList(scene);
  await scene.page.getByTestId('create').tap();
  await scene.page.locator('app-actions-popover button').last().tap();
  await scene.page.locator('tree-select-item').nth(2).locator('.toggle').first().tap();
  await scene.page.locator('tree-select-item .children tree-select-item').first().waitFor();
});
