import { picture } from './picture';

picture('custom-parameters', async ({ page }) => {
  await page.goto('/component-library/custom-parameters');
  await page.locator('lib-value-presenter').first().waitFor();
});

for (const kind of ['one-option', 'any-number-of-options-required', 'signature']) {
  picture(`custom-parameter-${kind}`, async ({ page }) => {
    await page.goto('/component-library/custom-parameters');
    await page.locator(`#example-${kind} lib-simple-button`).first().tap();
    await page.locator('ion-modal lib-select-option, ion-modal canvas').first().waitFor();
  });
}

picture('custom-parameter-nothing-found', async ({ page }) => {
  await page.goto('/component-library/custom-parameters');
  await page.locator('#example-any-number-of-options-required lib-simple-button').tap();
  await page.locator('ion-modal input').fill('lift 7');
  await page.locator('.nothing-found').waitFor();
});
