import { openInApp } from '../support/action-queue';
import { picture } from './picture';

type Scene = Parameters<Parameters<typeof picture>[1]>[0];

async function openPicker({ page, signIn }: Scene, example: string): Promise<void> {
  await signIn();
  await openInApp(page, '/component-library/pickers');
  await page.locator(`#example-${example} lib-simple-button`).tap();
  await page.locator('ion-modal.show-modal ion-header').waitFor();
}

const ROW = 'ion-modal app-association-row, ion-modal tree-select-item';

for (const example of [
  'one-contract',
  'several-companies',
  'several-people-by-group',
  'group-and-person',
  'place-in-a-tree',
  'several-places-in-a-tree',
]) {
  picture(`picker-${example}`, async (scene) => {
    await openPicker(scene, example);
    await scene.page.locator(ROW).first().waitFor();
    await scene.page.waitForLoadState('networkidle');
  });
}
