import { expect, type Page } from '@playwright/test';

type State = 'queued' | 'loading' | 'cached' | 'error';

export interface SavedTicket {
  cacheLevel: 'full';
  state: State;
  collections: Partial<Record<string, { state: State; lastDownloaded: number; [field: string]: unknown }>>;
}

export type SavedTickets = Record<number, SavedTicket>;

/** The state of a ticket that the agent has just chosen. */
export const marked: SavedTicket = { cacheLevel: 'full', state: 'queued', collections: {} };

/** The numbers of the tickets that the list shows. */
export async function shownTickets(page: Page): Promise<number[]> {
  await page.getByTestId('issue').first().waitFor();
  const titles = await page.getByTestId('issue').locator('.number').allTextContents();
  // The lock of an in-house ticket stands in a badge of its own.
  return titles.filter((title) => title.trim()).map((title) => Number(/\d+/.exec(title)));
}

/** The tickets that are kept for offline work, as they are stored on the phone. */
export function savedTickets(page: Page): Promise<SavedTickets> {
  return page.evaluate(() => {
    const { id } = JSON.parse(localStorage.getItem('CapacitorStorage.CURRENT_USER')!) as { id: number };
    return JSON.parse(localStorage.getItem(`CapacitorStorage.ISSUES_CACHE_${id}`) ?? '{}') as SavedTickets;
  });
}

/** Waits until all tickets that the agent has chosen lie on the phone. */
export async function allKept(page: Page): Promise<void> {
  const states = async () => Object.values(await savedTickets(page)).map(({ state }) => state);
  await expect.poll(async () => new Set(await states()), { timeout: 90_000 }).toEqual(new Set(['cached']));
}

/** Opens the app again with these tickets stored. */
export async function reopenWith(page: Page, tickets: SavedTickets): Promise<void> {
  await page.evaluate((book) => {
    const { id } = JSON.parse(localStorage.getItem('CapacitorStorage.CURRENT_USER')!) as { id: number };
    // Written last, so that the closing app doesn't overwrite it.
    window.addEventListener('pagehide', () =>
      localStorage.setItem(`CapacitorStorage.ISSUES_CACHE_${id}`, JSON.stringify(book)),
    );
  }, tickets);
  await page.reload();
  await page.getByTestId('issue').first().waitFor();
}
