import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

interface Ticket {
  sequential_id: number;
  company?: { sequential_id: number; name: string };
}

test('the tickets of one client open their cards, and are there without a network too', async ({
  signedInPage: page,
  colleague,
  network,
}) => {
  const { collection } = await colleague.get<{ collection: Ticket[] }>('issues');
  const { company } = collection.find((ticket) => ticket.company)!;
  await openInApp(page, `/companies/${company!.sequential_id}/issues`);
  const list = page.locator('app-owner-issues-page');
  await expect(list.getByTestId('issue').first()).toContainText(company!.name);

  await list.getByTestId('issue').first().tap();
  await expect(page.locator('app-issue-card-header')).toBeVisible();
  await page.goBack();
  await network.off();
  await openInApp(page, `/companies/${company!.sequential_id}/issues`);
  await expect(list.last().getByTestId('issue').first()).toContainText(company!.name);
});
