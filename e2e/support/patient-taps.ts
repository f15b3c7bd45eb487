import type { Locator, Page } from '@playwright/test';

/** As the app tells a double tap. */
const MS = 300;

let last = 0;

/**
 * Lets all taps of a journey be an agent's, who sees what has come under their finger before they tap it: the app takes
 * a second tap that comes sooner for one that was meant for the first. It does so in one place only, but where a tap
 * will land is known too late: the browser's driver scrolls until it can.
 */
export function tapPatiently(page: Page): void {
  const locators = Object.getPrototypeOf(page.locator('body')) as Locator;
  if (Object.hasOwn(locators.tap, 'isPatient')) return;
  for (const name of ['tap', 'click'] as const) {
    const act = locators[name];
    const patiently = async function (this: Locator, options?: Parameters<Locator['tap']>[0]): Promise<void> {
      const left = last + MS - Date.now();
      if (left > 0 && !options?.trial) await new Promise((resolve) => setTimeout(resolve, left));
      await act.call(this, options);
      if (!options?.trial) last = Date.now();
    };
    locators[name] = Object.assign(patiently, { isPatient: true });
  }
}
