import type { Page } from '@playwright/test';
import { mkdirSync } from 'node:fs';
import type { AccountServerControl } from '../support/account-server-control';
import type { NetworkSwitch } from '../support/network-switch';
import { signIn } from '../support/sign-in';
import { test as base } from '../support/test';
import { expectAccessible } from './accessibility';

export interface Scene {
  page: Page;
  language: 'ru' | 'en';
  /** The demo account that speaks this language. */
  account: string;
  /** To show a screen while it loads, after a failure, or with other data. */
  server: AccountServerControl;
  network: NetworkSwitch;
  /** Ends on the ticket list. */
  signIn: () => Promise<void>;
}

/** In other builds the test ids replace the names of controls. */
export const test = base.extend({
  environment: ['production', { scope: 'worker' }],
});

const LANGUAGES = [
  { language: 'ru', locale: 'ru-RU', account: 'demo' },
  { language: 'en', locale: 'en-GB', account: 'demo-en' },
] as const;

/** Whether every page and window has stopped moving. Runs in the page. */
function nothingComesIn(): boolean {
  const windows = [...document.querySelectorAll('ion-modal')].flatMap(({ shadowRoot }) => shadowRoot ?? []);
  return ![document, ...windows]
    .flatMap((root) => root.getAnimations())
    .some(
      ({ playState, effect }) =>
        playState === 'running' && Number.isFinite(effect?.getComputedTiming().endTime),
    );
}

/** Sets the scene, saves gallery/<name>.<language>.png, and checks whether everybody can use the screen. */
export function picture(name: string, setScene: (scene: Scene) => Promise<void>): void {
  for (const { language, locale, account } of LANGUAGES) {
    test.describe(language, () => {
      test.use({ locale });

      test(name, async ({ page, server, network }) => {
        await setScene({ page, language, account, server, network, signIn: () => signIn(page, { account }) });
        await page.locator('ion-loading').waitFor({ state: 'hidden' });
        await page.waitForFunction(nothingComesIn);
        mkdirSync('gallery', { recursive: true });
        // A sheet stands half-way through its own animation, and would leave the picture at its end.
        const animations = (await page.locator('ion-modal.modal-sheet').count()) ? 'allow' : 'disabled';
        await page.screenshot({ path: `gallery/${name}.${language}.png`, animations });
        await expectAccessible(page);
      });
    });
  }
}
