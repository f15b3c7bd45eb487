import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

const show = async ({ page, signIn }: Scene, path: string, shown: string) => {
  await signIn();
  await openInApp(page, path);
  await page.locator(shown).first().waitFor();
};

picture('agreements', (scene) => show(scene, '/agreements', 'app-agreements-list-item-card'));
picture('agreement-card', (scene) => show(scene, '/agreements/1', 'app-agreement-card-info-slide'));
picture('service-periods', (scene) =>
  show(scene, '/agreements/1/service-periods', 'app-service-periods-list-item-card'),
);

picture('agreement-companies', async (scene) => {
  const { page } = scene;
  await show(scene, '/agreements', 'app-agreements-list-item-card');
  const companies = page.getByTestId('companies');
  await page.mouse.move(200, 400);
  while (!(await companies.count())) await page.mouse.wheel(0, 400);
  await companies.first().click();
  await page.locator('ion-modal').getByTestId('company').first().click({ trial: true });
});
