import { hold } from '../support/hold';
import { LANDMARKS } from '../../account-server/seed/landmarks';
import { CheckList } from '../support/check-list';
import { TicketStatus } from '../support/ticket-status';
import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

const TICKET = LANDMARKS.checkList;
const ITEMS = `issues/${TICKET}/check_lists/items`;

async function openCheckList({ page, signIn }: Scene): Promise<CheckList> {
  await signIn();
  const checkList = new CheckList(page, TICKET);
  await checkList.open();
  return checkList;
}

async function openForm(scene: Scene): Promise<void> {
  await openCheckList(scene);
  await scene.page.getByTestId('create').tap();
  await scene.page.locator('app-actions-popover button').first().tap();
  await scene.page.locator('app-check-list-item-form-modal').waitFor();
}

/** Three hundred points in four levels, some of them with much to say. */
function longList(language: Scene['language']): object[] {
  const long = {
    ru: 'Проверить крепление, герметичность и маркировку трубопровода хладагента на всём протяжении',
    en: 'Check the mounting, the tightness and the labels of the refrigerant pipe along its whole length',
  }[language];
  const item = (id: number, position: number, children: object[], fields = {}): object => ({
    ...{
      id,
      issue_sequential_id: TICKET,
      position,
      children,
      item_type: children.length ? 'header' : 'point',
    },
    ...{ name: position % 2 ? long : long.slice(0, 18), checked: false, ...fields },
  });
  const done = (position: number) => ({
    ...{ checked: position < 4, checked_by_user: 'Константин Константинопольский-Рождественский' },
    ...{ checked_at: '2026-01-05T09:07:00+03:00', completion_result: position === 2 ? 'failed' : 'success' },
    ...{ planned_execution_in_hours: position === 3 ? 12.75 : null, required: position === 1 },
  });
  const range = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
  return range(5).map((a) =>
    item(a, a, [
      ...range(3).map((b) =>
        item(a * 10 + b, b, [
          item(
            a * 100 + b,
            1,
            range(20).map((c) => item(a * 10000 + b * 100 + c, c, [], done(c))),
          ),
        ]),
      ),
    ]),
  );
}

picture('check-list', async (scene) => {
  const checkList = await openCheckList(scene);
  await checkList.list.getByTestId('toggle-all').tap();
  await scene.page.waitForTimeout(300);
});

picture('check-list-open', async (scene) => {
  await openCheckList(scene);
});

picture('check-list-long', async (scene) => {
  await scene.server.refuse(ITEMS, longList(scene.language));
  const checkList = await openCheckList(scene);
  await checkList.list.locator('app-check-list-point').nth(3).scrollIntoViewIfNeeded();
});

picture('check-list-long-folded', async (scene) => {
  await scene.server.refuse(ITEMS, longList(scene.language));
  const checkList = await openCheckList(scene);
  await checkList.list.getByTestId('toggle-all').tap();
  await scene.page.waitForTimeout(300);
});

picture('check-list-offline', async (scene) => {
  const checkList = await openCheckList(scene);
  const points = checkList.list.locator('app-check-list-point');
  await scene.server.refuse(`${ITEMS}/*`, { errors: ['x'] }, { method: 'PATCH', times: 1 });
  await points.nth(1).getByRole('checkbox').tap();
  await checkList.list.locator('[data-state=error]').waitFor();
  await scene.network.off();
  await points.nth(0).getByRole('checkbox').tap();
  await points.nth(3).getByRole('checkbox').tap();
  await scene.page.getByTestId('failure').tap();
  await checkList.list.getByTestId('failed').waitFor();
  await checkList.list.locator('app-check-list-header').nth(2).tap();
});

picture('check-list-take-back', async (scene) => {
  const checkList = await openCheckList(scene);
  await scene.network.off();
  const points = checkList.list.locator('app-check-list-point');
  await points.nth(2).getByRole('checkbox').tap();
  await scene.page.getByTestId('quantity-parameter').locator('input').fill('3.5');
  await scene.page.getByTestId('execute').tap();
  await checkList.waiting.waitFor();
  await points.nth(2).getByRole('checkbox').tap();
  await scene.page.locator('.ui-alert-modal lib-alert-option-button').first().waitFor();
});

picture('check-list-refused', async (scene) => {
  const checkList = await openCheckList(scene);
  const reason = { ru: 'Сначала отключите питание витрины', en: 'Switch the cabinet off first' };
  await scene.server.refuse(`${ITEMS}/*`, { errors: [reason[scene.language]] }, { method: 'PATCH' });
  const box = checkList.list.locator('app-check-list-point').nth(1).getByRole('checkbox');
  await box.tap();
  await checkList.list.locator('[data-state=error]').waitFor();
  await box.tap();
  await scene.page.locator('.ui-alert-modal lib-alert-option-button').first().waitFor();
});

picture('check-list-required', async (scene) => {
  await scene.signIn();
  await new TicketStatus(scene.page, TICKET).header.getByTestId('status-button').tap();
  await scene.page.locator('app-statuses-popover lib-action-item').first().tap();
  await scene.page.locator('ion-alert button').tap();
  await new CheckList(scene.page, TICKET).openHeaders();
});

picture('check-list-item-menu', async (scene) => {
  const checkList = await openCheckList(scene);
  await hold(checkList.list.locator('app-check-list-point').nth(1));
});

picture('check-list-empty', async (scene) => {
  await scene.signIn();
  await openInApp(scene.page, `/issues/${LANDMARKS.partner}/check-lists`);
  await scene.page.getByTestId('empty').waitFor();
});

picture('check-list-failed', async (scene) => {
  await scene.signIn();
  await scene.server.fail(ITEMS, 500);
  await openInApp(scene.page, `/issues/${TICKET}/check-lists`);
  await scene.page.getByTestId('load-failed').waitFor();
});

picture('check-list-create', async (scene) => {
  await openCheckList(scene);
  await scene.page.getByTestId('create').tap();
  await scene.page.locator('app-actions-popover').waitFor();
});

picture('check-list-item-form', openForm);

picture('check-list-item-form-wrong', async (scene) => {
  await openForm(scene);
  const form = scene.page.locator('app-check-list-item-form-modal');
  for (const setting of ['required', 'execution-time', 'completion-status', 'quantityParameter']) {
    await form.getByTestId(setting).locator('lib-toggle').tap();
  }
  await form.getByTestId('requiredToStatuses').locator('.reset').tap();
  await form.getByTestId('submit').tap();
  await scene.page.waitForTimeout(300);
});

picture('check-list-required-statuses', async (scene) => {
  await openForm(scene);
  await scene.page.getByTestId('required').locator('lib-toggle').tap();
  await scene.page.getByTestId('requiredToStatuses').tap();
  await scene.page.locator('app-options-modal app-association-row').first().waitFor();
  await scene.page.waitForTimeout(500);
});

picture('check-list-templates', async (scene) => {
  await openCheckList(scene);
  await scene.page.getByTestId('create').tap();
  await scene.page.locator('app-actions-popover button').last().tap();
  await scene.page.locator('tree-select-item').nth(2).locator('.toggle').first().tap();
  await scene.page.locator('tree-select-item .children tree-select-item').first().waitFor();
});
