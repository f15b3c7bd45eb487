import type { Page } from '@playwright/test';
import { mkdirSync } from 'node:fs';
import type { AccountServerControl } from '../support/account-server';
import { test } from '../support/test';

interface Scene {
  page: Page;
  /** To show a screen while it loads, after a failure, or with other data. */
  server: AccountServerControl;
  language: 'ru' | 'en';
}

const LOCALES = { ru: 'ru-RU', en: 'en-GB' } as const;

/** Leaves gallery/<name>.<language>.png, taken as soon as the scene is set. */
export function picture(name: string, setScene: (scene: Scene) => Promise<void>): void {
  for (const language of ['ru', 'en'] as const) {
    test.describe(language, () => {
      test.use({ locale: LOCALES[language] });

      test(name, async ({ page, server }) => {
        await setScene({ page, server, language });
        mkdirSync('gallery', { recursive: true });
        await page.screenshot({ path: `gallery/${name}.${language}.png`, animations: 'disabled' });
      });
    });
  }
}
