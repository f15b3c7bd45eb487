import type { Locator, Page } from '@playwright/test';

/** As the app tells a double tap, and as far again as a window still rises with what is tapped. */
const MS = 300;
const PX = 80;

interface Tap {
  x: number;
  y: number;
  time: number;
}

let last: Tap = { x: -PX, y: -PX, time: 0 };

/**
 * Lets all taps of a journey be an agent's, who sees what has come under their finger before they tap it: the app takes
 * a second tap that comes sooner for one that was meant for the first.
 */
export function tapPatiently(page: Page): void {
  const locators = Object.getPrototypeOf(page.locator('body')) as Locator;
  if (Object.hasOwn(locators.tap, 'isPatient')) return;
  for (const name of ['tap', 'click'] as const) {
    const act = locators[name];
    const patiently = async function (this: Locator, options?: Parameters<Locator['tap']>[0]): Promise<void> {
      const place = middleOf(await this.boundingBox({ timeout: options?.timeout }));
      const isSameSpot = Math.hypot(place.x - last.x, place.y - last.y) < PX;
      const left = last.time + MS - Date.now();
      if (isSameSpot && left > 0) await new Promise((resolve) => setTimeout(resolve, left));
      await act.call(this, options);
      last = { ...place, time: Date.now() };
    };
    locators[name] = Object.assign(patiently, { isPatient: true });
  }
}

function middleOf(box: Awaited<ReturnType<Locator['boundingBox']>>): Omit<Tap, 'time'> {
  return box ? { x: box.x + box.width / 2, y: box.y + box.height / 2 } : { x: -PX, y: -PX };
}
