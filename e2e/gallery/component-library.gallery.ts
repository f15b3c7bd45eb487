import { picture } from './picture';

picture('component-library', async ({ page }) => {
  await page.goto('/component-library');
  await page.locator('ion-content').first().waitFor();
});
