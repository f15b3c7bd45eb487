import type { Page } from '@playwright/test';
import { readTo } from '../support/read-to';
import { picture } from './picture';

picture('issues', async ({ page, signIn }) => {
  await signIn();
  await page.getByTestId('issue').first().waitFor();
});

picture('issues-loading', async ({ server, signIn }) => {
  await server.slow('issues', 60_000);
  await signIn();
});

picture('issues-empty', async ({ page, server, signIn }) => {
  await server.disturb({
    path: 'issues',
    answer: { body: { collection: [], totalCount: 0, totalPages: 0 } },
  });
  await signIn();
  await page.getByTestId('empty').waitFor();
});

picture('issues-failed', async ({ page, server, signIn }) => {
  await server.fail('issues', 500);
  await signIn();
  await page.getByTestId('load-failed').or(page.getByTestId('stored-copy')).waitFor();
});

picture('issues-all-attributes', async ({ page, signIn }) => {
  await signIn();
  await chooseAllAttributes(page);
  await page.reload();
  await readTo(page.getByTestId('issue'), 10);
  const ticket = page
    .getByTestId('issue')
    .filter({ has: page.locator('app-equipments-presenter') })
    .first();
  await ticket.locator('app-equipments-presenter').getByRole('button').tap();
  await ticket.locator('lib-equipment-item').first().waitFor();
  await ticket.evaluate((element) => element.scrollIntoView());
});

async function chooseAllAttributes(page: Page): Promise<void> {
  const codes = ['type', 'coexecutors', 'observers', 'author', 'seconds_to_deadline', 'planned_reaction_at'];
  const parameters = ['site_phone', 'visit_day', 'payment'];
  const chosen = (code: string) => ({ code, name: code, value: true });
  const visibleIssueAttributes = { default: codes.map(chosen), custom: parameters.map(chosen) };
  await page.evaluate(
    (settings) => {
      const { id } = JSON.parse(localStorage.getItem('CapacitorStorage.CURRENT_USER')!) as { id: number };
      localStorage.setItem('userLocalSettings', JSON.stringify({ [id]: settings }));
    },
    { visibleIssueAttributes },
  );
}
