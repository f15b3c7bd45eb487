import { sideBySide } from './support/side-by-side';

sideBySide('open the app, next to an empty page', {
  ours: async (page) => {
    await page.goto('/');
    await page.locator('ion-app').waitFor();
  },
  bare: (page) => page.goto('/assets/favicon.svg'),
});
