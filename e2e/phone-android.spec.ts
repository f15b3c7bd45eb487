import type { Page } from '@playwright/test';
import { openMenu } from './support/menu';
import { signIn, submitSignIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ system: 'android' });

const alert = (page: Page, text: string) => page.locator('ion-alert', { hasText: text });

test('an agent who first refuses everything can let the office see their position, until they sign out', async ({
  page,
  phone,
  server,
}) => {
  const reports = async () =>
    (await server.requests())
      .filter(({ method, path }) => method === 'POST' && path.endsWith('users/geolocations'))
      .map(({ body }) => (body as { latitude: number }).latitude);
  const moveTo = (latitude: number) => phone.moveTo({ latitude, longitude: 37.62 });
  Object.assign(phone.permissions, { notifications: 'prompt', location: 'prompt' });
  Object.assign(phone.answers, { notifications: 'denied', location: 'denied' });

  await signIn(page);
  await page.getByTestId('geodata-information').waitFor();
  await page.getByTestId('ok').tap();
  await alert(page, 'нет доступа к геолокации').getByText('Отмена').tap();

  phone.answers.location = 'always';
  await openMenu(page);
  await page.getByTestId('settings').tap();
  const isFollowed = page.getByTestId('geolocation');
  await isFollowed.tap();
  await alert(page, 'в фоновом режиме').getByText('Перейти').tap();
  await expect(isFollowed).toBeChecked();
  phone.leaveApp();
  moveTo(55.76);
  await expect.poll(reports).toEqual([55.75, 55.76]);

  // What the server doesn't take waits for it, but not for the next agent.
  await server.fail('users/geolocations', 500);
  moveTo(55.77);
  await phone.openApp();
  await page.locator('.settings-modal lib-back-button').tap();
  await page.getByTestId('logout').tap();
  await page.getByTestId('submit').waitFor();
  moveTo(55.78);
  await server.calm();
  await submitSignIn(page, { login: 'dispatcher' });
  await expect.poll(reports).toEqual([55.75, 55.76, 55.77, 55.78]);
});
