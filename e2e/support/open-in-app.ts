import type { Page } from '@playwright/test';

/**
 * Opens another page in the running app, and waits until the one before is out of the way, which would otherwise take
 * the next tap. Loading the address would start the app again.
 */
export async function openInApp(page: Page, path: string): Promise<void> {
  await page.evaluate(async (address) => {
    const isOpen = location.pathname + location.search === address;
    const before = [...document.querySelectorAll('ion-router-outlet > .ion-page:not(.ion-page-hidden)')].at(
      -1,
    );
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
    while (!isOpen && before?.isConnected && !before.matches('.ion-page-hidden')) {
      await new Promise(requestAnimationFrame);
    }
  }, path);
}
