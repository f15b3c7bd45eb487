import { defineConfig } from '@playwright/test';
import { ensureChromium } from '../tools/lib/chromium.mjs';

const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'ru-RU',
  timezoneId: 'Europe/Moscow',
};

export default defineConfig({
  testDir: '..',
  outputDir: '../test-results/journeys',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // Long enough for a machine that is busy with other things: whatever passes doesn't wait for them.
  timeout: 240_000,
  expect: { timeout: 20_000 },
  use: {
    ...phone,
    actionTimeout: 30_000,
    launchOptions: { executablePath: ensureChromium() },
    screenshot: 'only-on-failure',
    // A trace costs half of a journey's time: ask for it by --trace on.
    trace: 'off',
  },
  projects: [
    { name: 'journeys', testMatch: ['e2e/**/*.spec.ts', 'account-server/**/*.spec.ts'] },
    { name: 'gallery', testMatch: 'e2e/gallery/**/*.gallery.ts' },
    // Pictures would be measured too, and so would acting as an old web view.
    {
      name: 'bench',
      testMatch: 'e2e/**/*.bench.ts',
      workers: 1,
      use: { screenshot: 'off', isOldWebView: false },
    },
  ],
});
