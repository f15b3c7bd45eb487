/*
 * Follows a ticket's conversation from writing offline to reading back, and checks what the server
 * holds through a colleague. A comment goes from the field to the queue on the phone and turns
 * into an event once the server has it. The other tests cover loading older events, trying again
 * after a failure, and refreshing pages that were kept empty. The tickets used have to start in a
 * fitting state: no events in the first, sixty in the second.
 */
import { LANDMARKS } from '../account-server/seed/landmarks';
import { ActionQueue } from './support/action-queue';
import { attachPhoto } from './support/attach-photo';
import { openIssueCard } from './support/issue-card';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

const TICKET = 1261;
/**
 * This is the app's own route, spelled with a hyphen; the server's path for the same events has an
 * underscore.
 */
const HISTORY = `/issues/${TICKET}/history-events`;

interface Comment {
  content: string;
  attachments: { fileName: string }[];
}

test('a comment from the cellar, with a photo and a mention, reaches the server once', async ({
  signedInPage: page,
  network,
  server,
  colleague,
}) => {
  await openInApp(page, HISTORY);
  const text = page.getByTestId('comment').locator('textarea');
  // Typed key by key, as the list of mentions opens in response to typing.
  await text.pressSequentially('Фильтр забит, нужна помощь @сокол');
  await page.locator('app-mentions-list button').first().click();
  // The chosen name replaces the typed beginning and ends in a space, so the agent can write on at
  // once.
  await expect(text).toHaveValue(/помощь @\S+ $/);
  await expect(text).toBeFocused();

  await network.off();
  // Attached after the network is gone, so the photo itself must wait on the phone along with the
  // text.
  await attachPhoto(page, 'IMG_1.png');
  await page.getByTestId('send').tap();
  await expect(text).toHaveValue('');
  const waiting = page.getByTestId('queued-comment');
  await expect(waiting).toContainText('IMG_1.png');

  const queue = new ActionQueue(page);
  await queue.open();
  await expect(queue.row('Фильтр забит')).toContainText('Ждёт отправки');
  // Builds for developers open again on the page where they were left.
  await page.goto('/');
  // Opens the conversation from the queue's entry after a reload, so the waiting comment has to
  // come from storage.
  await queue.row('Фильтр забит').locator('app-comment-create-item').tap();
  await expect(waiting).toContainText('Фильтр забит');

  // Set before the network returns, as the queue could otherwise send the comment before the fault
  // is in place.
  await server.loseAnswer('issues/*/history_events/comments_additions');
  await network.on();
  await expect(waiting).toHaveCount(0);
  await expect(page.getByTestId('event')).toContainText(['Фильтр забит']);
  const { historyEvents } = await colleague.get<{ historyEvents: Comment[] }>(
    `issues/${TICKET}/history_events`,
  );
  // The phone did not hear that the comment had arrived. A second one here would mean that its
  // repeat was taken for a new comment.
  expect(historyEvents).toHaveLength(1);
  expect(historyEvents[0].content).toMatch(/помощь @\S+ $/);
  expect(historyEvents[0].attachments).toMatchObject([{ fileName: 'IMG_1.png' }]);
});

test('older messages come in above those that the agent reads', async ({ signedInPage: page }) => {
  await openInApp(page, '/issues/1262/history-events');
  const events = page.getByTestId('event');
  await expect(events.first()).toBeInViewport();
  // The tenth event is the oldest of the first ten, so scrolling to it asks for the next ten.
  const oldest = events.nth(9);
  await oldest.scrollIntoViewIfNeeded();
  await expect(events).toHaveCount(20);
  // Ten more events have come in above. If the view jumped, the agent would lose the message being
  // read.
  await expect(oldest).toBeInViewport();
  for (const count of [30, 40, 50, 60]) {
    await events.last().scrollIntoViewIfNeeded();
    await expect(events).toHaveCount(count);
  }
  // Sixty events have come in steps of ten, and with none left the sign for older ones must go.
  await expect(page.locator('.older')).toHaveCount(0);
});

test('a conversation whose ticket did not come can be tried again', async ({
  signedInPage: page,
  server,
}) => {
  // No `times` is given here, and `calm` ends the fault before the retry.
  await server.fail('issues/1100', 500);
  await openInApp(page, '/issues/1100/history-events');
  const retry = page.getByTestId('load-failed').locator('lib-simple-button');
  await retry.waitFor();
  await server.calm();
  await retry.tap();
  await expect(page.getByTestId('event').first()).toBeVisible();
  await expect(page.getByTestId('comment')).toBeVisible();
});

test('what was empty on the phone shows what the office has written as soon as the network is back', async ({
  signedInPage: page,
  network,
  colleague,
}) => {
  const card = await openIssueCard(page, LANDMARKS.repeated);
  const conversation = page.locator('page-history-events');
  const files = page.locator('issue-attachments');
  const look = async () => {
    await card.getByLabel('История и комментарии').tap();
    await expect(conversation.getByTestId('empty')).toBeVisible();
    await conversation.getByTestId('files').tap();
    await expect(files.getByTestId('empty')).toBeVisible();
  };
  // The first look is online and leaves both empty lists on the phone; the second one, offline,
  // depends on them.
  await look();
  await files.locator('lib-back-button').tap();
  await conversation.locator('lib-back-button').tap();
  // Waits until the old page is gone, or the second look could find its elements instead of those
  // of the new one.
  await expect(conversation).toHaveCount(0);
  await network.off();
  await look();
  // The file is uploaded first because the comment refers to it by id. The colleague's requests go
  // through although the phone is offline.
  const comment = { content: 'Ключ у охраны', temp_attachments_ids: [await colleague.upload('Схема.pdf')] };
  await colleague.post(`issues/${LANDMARKS.repeated}/history_events/comments_additions`, comment);
  await network.on();
  // The agent taps nothing here: the open page has to refresh itself when the network returns, and
  // so does the conversation beneath it.
  await expect(files).toContainText('Схема.pdf');
  await files.locator('lib-back-button').tap();
  await expect(conversation.getByTestId('event')).toContainText('Ключ у охраны');
});
