import { picture } from './picture';

picture('attachments', async ({ page }) => {
  await page.goto('/component-library/attachments');
  await page.locator('#example-upload-queue lib-simple-button').tap();
  await page.locator('#example-upload-queue lib-attachment-item').first().waitFor();
});

picture('attachment-deletion', async ({ page }) => {
  await page.goto('/component-library/attachments');
  await page.locator('#example-uploaded .remove').first().tap();
  await page.locator('ion-alert button').first().waitFor();
});

picture('photo-slider', async ({ page }) => {
  await page.goto('/component-library/attachments');
  await page.locator('#example-uploaded .tile').nth(2).tap();
  await page.locator('.swiper-slide-active img').waitFor();
});
