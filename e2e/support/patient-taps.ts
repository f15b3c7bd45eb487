import type { Locator, Page } from '@playwright/test';

/** The time within which the app takes two taps for a double tap. */
const MS = 300;

let last = 0;

/**
 * Waits before each tap as long as an agent would, who first sees what is under their finger. Two quick taps would
 * count as a double tap, of which the app ignores the second half.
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
