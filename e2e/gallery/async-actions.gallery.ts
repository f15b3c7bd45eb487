import { ActionQueue } from '../support/action-queue';
import { picture, type Scene } from './picture';

/** A ticket whose first custom parameter, a telephone number, has a value. */
const WITH_PARAMETERS = 1260;

const WORDS = {
  ru: {
    refusal: 'Укажите, какие работы выполнены',
    comment: '<p>Заменил фильтр грубой очистки,</p><p>давление 2,1 бар</p>',
    road: 'Дорога',
  },
  en: {
    refusal: 'Say which work was done',
    comment: '<p>Replaced the coarse filter,</p><p>the pressure is 2.1 bar</p>',
    road: 'Travel',
  },
};

/** One action of each kind, and with them every state that stays. */
async function fillQueue({ page, server, signIn, language }: Scene): Promise<ActionQueue> {
  const words = WORDS[language];
  const queue = new ActionQueue(page);
  await signIn();
  await queue.loadTicket();
  const errors = { validation_triggers_errors: { field_errors: { comment: [words.refusal] } } };
  await server.refuse('issues/*/statuses', { errors }, { method: 'POST' });
  await server.slow('issues/*/history_events/comments_additions', 60_000);

  await queue.add('issue_status_change');
  await queue.open();
  await page.locator('[data-state=error]').waitFor();
  await queue.add('comment_create', words.comment);
  await queue.add('checklist_item_check');
  await queue.loadTicket(WITH_PARAMETERS);
  await queue.add('time_entry_create', words.road);
  await queue.add('issue_parameter_edit', '+7 812 555-02-72');
  await queue.open();
  await page.locator('[data-state=in_progress]').waitFor();
  return queue;
}

picture('async-actions', async (scene) => {
  await fillQueue(scene);
});

picture('async-actions-failed', async (scene) => {
  await fillQueue(scene);
  await scene.page.locator('lib-chip-filter').last().tap();
});

picture('async-actions-error', async (scene) => {
  await fillQueue(scene);
  await scene.page.locator('[data-state=error]').tap();
  await scene.page.locator('.ui-alert-modal lib-alert-option-button').first().waitFor();
});

picture('async-actions-options', async (scene) => {
  await fillQueue(scene);
  await scene.page.locator('app-async-action-list-item .options').last().tap();
  await scene.page.locator('app-actions-popover').waitFor();
});

picture('async-actions-changelog', async (scene) => {
  await fillQueue(scene);
  await scene.page.locator('app-issue-parameter-edit-item button').tap();
  await scene.page.locator('app-issue-parameter-changelog-modal').waitFor();
});

picture('async-actions-empty', async ({ page, signIn }) => {
  await signIn();
  await new ActionQueue(page).open();
});
