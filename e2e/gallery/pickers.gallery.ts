import type { Page } from '@playwright/test';
import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

const ROW = 'ion-modal app-association-row, ion-modal tree-select-item';
const PEOPLE = 'collections/assignees';

async function openPicker(page: Page, example: string): Promise<void> {
  await page.locator(`#example-${example} lib-simple-button`).tap();
  await page.locator('ion-modal.show-modal lib-header-wrapper').waitFor();
}

/** Before `prepare` the agent has signed in, after it the picker opens. */
async function show({ page, signIn }: Scene, example: string, prepare?: () => Promise<void>): Promise<void> {
  await signIn();
  await openInApp(page, '/component-library/pickers');
  await page.locator('app-library-example').first().waitFor();
  await prepare?.();
  await openPicker(page, example);
}

const search = (page: Page, text: string) => page.locator('ion-modal input').fill(text);

/** With something chosen, which the picker shows when it is opened again. */
for (const [example, isMultiple] of [
  ['one-contract', false],
  ['several-companies', true],
  ['several-people-by-group', true],
  ['group-and-person', false],
] as const) {
  picture(`picker-${example}`, async (scene) => {
    await show(scene, example);
    const marks = scene.page.locator(`${ROW} >> button`);
    await marks.nth(2).tap();
    if (isMultiple) {
      await marks.nth(4).tap();
      await scene.page.getByTestId('select').tap();
    }
    await scene.page.locator(ROW).first().waitFor({ state: 'detached' });
    await openPicker(scene.page, example);
    await scene.page.locator(ROW).first().waitFor();
    await scene.page.waitForLoadState('networkidle');
  });
}

picture('picker-tree', async (scene) => {
  await show(scene, 'place-in-a-tree');
  const toggles = scene.page.locator('ion-modal button.toggle');
  await toggles.first().tap();
  await scene.page.locator('ion-modal .children .toggle').first().tap();
  await scene.page.waitForLoadState('networkidle');
});

picture('picker-tree-search', async (scene) => {
  await show(scene, 'several-places-in-a-tree');
  await scene.page.locator(ROW).first().waitFor();
  await search(scene.page, scene.language === 'ru' ? 'насос' : 'pump');
  await scene.page.locator('path-presenter').first().waitFor();
  await scene.page.locator(`${ROW} >> .entry`).first().tap();
});

picture('picker-kinds-of-work', async (scene) => {
  await show(scene, 'several-kinds-of-work');
  await scene.page.locator('ion-modal button.toggle').first().tap();
  await scene.page.locator('ion-modal .children .entry').first().tap();
});

picture('picker-priority', async (scene) => {
  await show(scene, 'priority');
  await scene.page.locator(ROW).first().tap();
  await scene.page.locator(ROW).first().waitFor({ state: 'detached' });
  await openPicker(scene.page, 'priority');
  await scene.page.locator(ROW).first().waitFor();
});

picture('picker-fixed-options', async (scene) => {
  await show(scene, 'fixed-options');
  await scene.page.locator(`${ROW} >> button`).nth(1).tap();
});

picture('picker-period', (scene) => show(scene, 'period'));

picture('picker-period-end', async (scene) => {
  await show(scene, 'period');
  await scene.page.locator('page-modal-date-period lib-select-field').last().tap();
  await scene.page.locator('lib-date-time-picker').waitFor();
});

const filter = (page: Page, key: string) => page.locator(`ion-modal [data-filter=${key}]`);

picture('filters-of-tickets', async (scene) => {
  const { page } = scene;
  await show(scene, 'filters-of-tickets');
  await filter(page, 'overdue').locator('button').tap();
  await filter(page, 'deadline_at').tap();
  await page.getByTestId('select').tap();
  await filter(page, 'status_id_eq_any').tap();
  await page.locator('page-modal-association app-association-row button').nth(1).tap();
  await page.getByTestId('select').tap();
  await page.getByTestId('apply').tap();
  await openPicker(page, 'filters-of-tickets');
  await filter(page, 'status_id_eq_any').waitFor();
});

picture('filters-of-tickets-text', async (scene) => {
  await show(scene, 'filters-of-tickets');
  await scene.page.locator('ion-modal app-filter-row').last().scrollIntoViewIfNeeded();
});

picture('filters-of-equipment', async (scene) => {
  const { page } = scene;
  await show(scene, 'filters-of-equipment');
  await filter(page, 'company_id_eq_any').tap();
  await page.locator('page-modal-association app-association-row button').nth(1).tap();
  await page.getByTestId('select').tap();
  await filter(page, 'not_nested_equipments').locator('button').tap();
});

picture('picker-loading', (scene) =>
  show(scene, 'group-and-person', () => scene.server.slow(PEOPLE, 60_000)),
);

picture('picker-searching', async (scene) => {
  await show(scene, 'group-and-person');
  await scene.page.locator(ROW).first().waitFor();
  await scene.server.slow(PEOPLE, 60_000);
  await search(scene.page, 'о');
  await scene.page.locator('ion-modal ion-progress-bar').waitFor();
});

picture('picker-empty', async (scene) => {
  await show(scene, 'group-and-person');
  await search(scene.page, 'zzz');
  await scene.page.getByTestId('no-items').waitFor();
});

picture('picker-failed', async (scene) => {
  await show(scene, 'one-contract', () => scene.server.fail('collections/**', 422));
  await scene.page.getByTestId('load-failed').waitFor();
});

picture('picker-search-failed', async (scene) => {
  await show(scene, 'group-and-person');
  await scene.page.locator(ROW).first().waitFor();
  await scene.server.fail(PEOPLE, 422);
  await search(scene.page, 'о');
  await scene.page.getByTestId('load-failed').waitFor();
});

picture('picker-offline', async (scene) => {
  await show(scene, 'several-companies', () => scene.network.off());
  await scene.page.getByTestId('load-failed').waitFor();
});

picture('picker-offline-copy', async (scene) => {
  await show(scene, 'group-and-person', () => scene.network.off());
  await scene.page.locator(ROW).first().waitFor();
});
