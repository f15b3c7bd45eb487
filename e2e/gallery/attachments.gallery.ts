import { picture } from './picture';

picture('attachment-deletion', async ({ page, language }) => {
  await page.goto(`/component-library/attachments?language=${language}`);
  await page.locator('#example-uploaded .remove').first().tap();
  await page.locator('ion-alert button').first().waitFor();
});

picture('attachment-error', async ({ page, language }) => {
  await page.goto(`/component-library/attachments?language=${language}`);
  const tile = page.locator('#example-refused-no-connection .tile').first();
  await tile.waitFor();
  // With the first alert comes the script that all need, and this page has it from the network.
  await page.locator('#example-uploaded .remove').first().tap();
  await page.locator('ion-alert button').first().tap();
  await page.locator('ion-alert').waitFor({ state: 'detached' });
  await page.context().setOffline(true);
  await tile.tap();
  await tile.tap();
  await page.locator('ion-alert button').first().waitFor();
});

picture('photo-slider', async ({ page, language }) => {
  await page.goto(`/component-library/attachments?language=${language}`);
  await page.locator('#example-uploaded .tile').nth(2).tap();
  await page.locator('.swiper-slide-active img').waitFor();
});
