import type { Page } from '@playwright/test';
import { expect, test } from './support/test';

async function signIn(page: Page): Promise<void> {
  for (const field of ['account', 'login', 'password']) {
    await page.getByTestId(field).locator('input').fill('demo');
  }
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/issues/);
}

/** The account settings as they lie in the file of the agent's document store. */
function storedSettings(page: Page): Promise<string[] | undefined> {
  return page.evaluate(async () => {
    let directory = await navigator.storage.getDirectory();
    for (const name of ['device-files', 'data']) directory = await directory.getDirectoryHandle(name);
    for await (const [name, handle] of directory) {
      if (!name.startsWith('loki__wexlon-mobile.') || !(handle instanceof FileSystemFileHandle)) continue;
      const { collections } = JSON.parse(await (await handle.getFile()).text()) as {
        collections: { name: string; data: { name: string }[] }[];
      };
      return collections.find(({ name }) => name === 'settings')?.data.map(({ name }) => name);
    }
    return undefined;
  });
}

test('the app opens without a network as the agent left it', async ({ page, server, network }) => {
  await page.goto('/');
  await signIn(page);
  const ticket = page.getByTestId('issue').first();
  const shown = await ticket.textContent();
  await expect.poll(() => storedSettings(page)).toContain('timezone');
  expect((await server.requests()).filter(({ path }) => path === 'auth')).toHaveLength(1);

  await network.off();
  await page.reload();
  await expect(ticket).toHaveText(shown!);
  expect(await storedSettings(page)).toContain('timezone');
});
