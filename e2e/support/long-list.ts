import type { Page } from '@playwright/test';

interface Tickets {
  collection: { id: number; sequential_id: number }[];
  totalPages: number;
  totalCount: number;
}

const [SEEDED_PAGES, PAGE_SIZE, AFTER_ALL_IDS] = [10, 20, 1_000_000];

/** Lets the server send this many tickets, by repeating its own under other numbers. */
export async function lengthenList(page: Page, tickets: number): Promise<void> {
  await page.route(/\/mobile\/issues\?/, async (route) => {
    const url = new URL(route.request().url());
    const asked = Number(url.searchParams.get('page')) - 1;
    url.searchParams.set('page', String((asked % SEEDED_PAGES) + 1));
    const response = await route.fetch({ url: url.href });
    const answer = (await response.json()) as Tickets;
    const shift = Math.floor(asked / SEEDED_PAGES) * AFTER_ALL_IDS;
    const collection = answer.collection.map((ticket) => ({
      ...ticket,
      id: ticket.id + shift,
      sequential_id: ticket.sequential_id + shift,
    }));
    const totals = { totalPages: Math.ceil(tickets / PAGE_SIZE), totalCount: tickets };
    await route.fulfill({ response, json: { ...answer, ...totals, collection } });
  });
}
