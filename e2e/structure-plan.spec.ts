import type { Issue } from '../src/app/models/issue';
import type { PagedCollection } from '../src/app/models/paged';
import { type StructurePlan, StructurePlanOwnerType } from '../src/app/models/structure-plan';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

test('from a ticket to its client, a machine on the client’s plan, and back step by step', async ({
  signedInPage: page,
  colleague,
}) => {
  // Every fourth client has a plan.
  const { collection } = await colleague.get<PagedCollection<Issue>>('companies/1/issues');
  const { sequential_id: number, company } = collection[0];
  const plan = await colleague.get<StructurePlan>(
    `structure_plans?owner_type=company&owner_id=${company!.id}`,
  );
  const machine = plan.shapes.find(({ ownerType }) => ownerType === StructurePlanOwnerType.EQUIPMENT)!;

  await openInApp(page, `/issues/${number}`);
  const ticket = page.locator('app-issue-card-page');
  await ticket.getByRole('link', { name: company!.name }).tap();
  const client = page.locator('app-company-card-page');
  await client.getByTestId('plan').tap();
  const planPage = page.locator('structure-plan-page');
  await expect(planPage.getByRole('heading')).toHaveText(company!.name!);
  const figure = planPage.getByRole('button', { name: machine.ownerName }).first();
  // The sheet goes with the plan that it belongs to.
  await figure.press('Enter');
  await expect(page.getByTestId('object')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('object')).toBeHidden();
  await client.getByTestId('plan').tap();

  await planPage.getByTestId('zoom-in').tap();
  const moved = planPage.locator('svg > g').first();
  await expect(moved).not.toHaveAttribute('transform', 'translate(0 0) scale(1)');
  const view = await moved.getAttribute('transform');
  // One sheet serves all figures, and takes its name from each.
  const other = plan.shapes.find(({ ownerName }) => ownerName && ownerName !== machine.ownerName)!;
  await planPage.getByRole('button', { name: other.ownerName }).first().press('Enter');
  await expect(page.getByRole('dialog', { name: other.ownerName })).toBeVisible();
  await page.getByTestId('close-shape').tap();
  await expect(page.getByTestId('object')).toBeHidden();
  await figure.press('Enter');
  await expect(page.getByRole('dialog', { name: machine.ownerName })).toBeVisible();
  await page.getByTestId('object').getByText(machine.ownerName).tap();

  const card = page.locator('app-equipment-card-page');
  await expect(card.getByTestId('serial-number')).toBeVisible();
  await expect(page.getByTestId('object')).toBeHidden();
  // Turned while the plan lies below.
  await page.setViewportSize({ width: 844, height: 390 });
  await card.locator('lib-back-button').tap();
  await expect(moved).toHaveAttribute('transform', view!);
  await expect(figure).toBeVisible();
  await planPage.locator('lib-back-button').tap();
  await expect(client.getByTestId('plan')).toBeVisible();
  await client.locator('lib-back-button').tap();
  await expect(ticket.getByRole('link', { name: company!.name })).toBeVisible();
});

test('a plan that can’t be had, and one without its picture, are tried again', async ({
  signedInPage: page,
  server,
}) => {
  await server.fail('structure_plans', 500, {}, { times: 1 });
  let isCut = true;
  await page.route('**/files/plans/**', (route) => (isCut ? route.abort() : route.continue()));
  await openInApp(page, '/companies/1');
  await page.locator('app-company-card-page').getByTestId('plan').tap();
  const plan = page.locator('structure-plan-page');
  const retry = plan.getByTestId('load-failed').locator('lib-simple-button');
  await retry.tap();
  await expect(plan.getByTestId('structure-plan').getByTestId('load-failed')).toBeVisible();
  isCut = false;
  await retry.tap();
  await expect(plan.getByTestId('zoom-in')).toBeVisible();
  await expect(plan.locator('.figure').first()).toBeVisible();
});
