import type { Page } from '@playwright/test';

/** Makes the browser as slow as an ordinary phone on a mobile network. */
export async function slowDown(page: Page): Promise<void> {
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await phone.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 60,
    downloadThroughput: 1_500_000,
    uploadThroughput: 750_000,
  });
}
