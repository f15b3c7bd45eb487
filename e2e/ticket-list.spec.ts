import type { Colleague } from './support/colleague';
import { shownTickets } from './support/offline-cache';
import { openInApp } from './support/open-in-app';
import { readTo } from './support/read-to';
import { expect, test } from './support/test';
import { TicketStatus } from './support/ticket-status';

/** Among the ways on from a ticket in work. */
const DECLINED = 2;

interface Tickets {
  collection: { sequential_id: number }[];
  totalPages: number;
}

/** All tickets that the address of a list's page finds by now. */
async function found(colleague: Colleague, address: string): Promise<number[]> {
  const { searchParams } = new URL(address);
  const numbers: number[] = [];
  for (let page = 1, isLast = false; !isLast; page++) {
    searchParams.set('page', String(page));
    const { collection, totalPages } = await colleague.get<Tickets>(`issues?${searchParams}`);
    numbers.push(...collection.map((ticket) => ticket.sequential_id));
    isLast = page >= totalPages;
  }
  return numbers;
}

test('an agent takes a ticket from the list, hands it on, and follows it', async ({ signedInPage: page }) => {
  const ticket = page
    .getByTestId('issue')
    .filter({ has: page.getByRole('button', { name: 'Взять заявку', pressed: false }) })
    .first();
  const number = (await ticket.locator('.number').last().textContent())!;
  const same = page.getByTestId('issue').filter({ hasText: number });
  const take = same.getByRole('button', { name: 'Взять заявку' });
  const follow = same.getByRole('button', { name: 'Следить за заявкой' });

  await take.tap();
  await expect(take).toHaveAttribute('aria-pressed', 'true');
  await expect(same).toContainText('Анна Белова');

  await take.tap();
  const picker = page.locator('page-modal-two-level-association');
  await picker.getByText('Михаил Ковалёв').first().tap();
  await expect(same).toContainText('Михаил Ковалёв');
  await expect(take).toHaveAttribute('aria-pressed', 'false');

  const isFollowed = (await follow.getAttribute('aria-pressed')) === 'true';
  await follow.tap();
  await expect(follow).toHaveAttribute('aria-pressed', String(!isFollowed));
  await page.reload();
  await expect(follow).toHaveAttribute('aria-pressed', String(!isFollowed));
});

test('an agent comes back from a card to the same place far down the list, above which a new ticket has come', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  await openInApp(page, '/issues;fromMenu=true');
  const tickets = page.locator('app-page-issues').last().getByTestId('issue');
  await readTo(tickets, 40);
  // A tap that is still held would be tried elsewhere in the list.
  await expect(page.locator('.held-taps')).toHaveCount(0);
  await tickets.nth(30).evaluate((ticket) => ticket.scrollIntoView({ block: 'center' }));
  const place = await tickets.nth(30).boundingBox();
  const shown = (await tickets.nth(30).textContent())!;
  const loads = async () => (await server.requests()).filter(({ path }) => path === 'issues').length;
  const loadsBefore = await loads();

  await tickets.nth(30).locator('.number').last().tap();
  const types = await colleague.get<{ collection: { id: number }[] }>(
    'collections/issues/grouped_work_types?search=ремонт',
  );
  await colleague.post('issues', {
    title: 'Течёт кран',
    work_type_id: types.collection[0].id,
    custom_parameters: { site_phone: '112' },
  });
  await page.locator('app-issue-card-page lib-back-button').tap();
  await expect.poll(loads).toBeGreaterThan(loadsBefore);
  await expect(tickets.nth(31)).toHaveText(shown);
  expect(await tickets.count()).toBeGreaterThanOrEqual(40);
  expect(await tickets.nth(31).boundingBox()).toEqual(place);
});

test('a filtered list shows every match, though the agent finishes tickets and a colleague takes others away', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const tickets = page.getByTestId('issue');
  const filtered = page.waitForResponse((response) => response.url().includes('status_id_eq_any'));
  await page.getByTestId('fast-filter').filter({ hasText: 'В работе' }).tap();
  const address = (await filtered).url();
  await expect(page.locator('.held-taps')).toHaveCount(0);
  const matches = await found(colleague, address);
  expect(matches.length).toBeGreaterThan(45);

  /** The next tickets come below, and nothing moves under the agent's eyes. */
  const readOn = async (from: number) => {
    const last = tickets.nth(from - 1);
    await server.slow('issues', 3000, { times: 1 });
    await readTo(tickets, from);
    await last.scrollIntoViewIfNeeded();
    let place: object | null = null;
    // Rows get their height as they come into sight.
    await expect(async () => {
      const before = place;
      place = await last.boundingBox();
      expect(place).toEqual(before);
    }).toPass();
    await expect.poll(() => tickets.count()).toBeGreaterThan(from);
    expect(await last.boundingBox()).toEqual(place);
  };

  for (const number of matches.slice(0, 2)) {
    const status = new TicketStatus(page, number);
    await status.choose(DECLINED);
    await status.comment.fill('Клиент справился сам');
    await status.submit();
    await expect(status.header).toContainText('Отклонена');
  }
  await readOn(20);

  for (const number of matches.slice(4, 7)) {
    const ways = await colleague.get<{ sequential_id: number }[]>(`issues/${number}/statuses`);
    const change = { status_id: ways[DECLINED].sequential_id, comment: 'Передано другим' };
    await colleague.post(`issues/${number}/statuses`, { status: change });
  }
  await readOn(await tickets.count());
  const left = await found(colleague, address);
  await expect(async () => {
    await tickets.last().scrollIntoViewIfNeeded();
    expect(await shownTickets(page)).toEqual(expect.arrayContaining(left));
  }).toPass();
});
