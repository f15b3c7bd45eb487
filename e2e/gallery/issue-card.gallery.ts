import { LANDMARKS } from '../../account-server/seed/landmarks';
import { openIssueCard, swipeTo } from '../support/issue-card';
import { picture } from './picture';

picture('issue-card', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.checkList);
  await card.locator('app-issue-description-slide img').last().waitFor();
  await page.waitForTimeout(500);
});

for (const slide of ['main-info-slide', 'parameters-slide', 'repeated-issue-slide']) {
  picture(`issue-card-${slide}`, async ({ page, signIn }) => {
    await signIn();
    await swipeTo(await openIssueCard(page, LANDMARKS.repeated), slide);
  });
}

picture('issue-card-options', async ({ page, signIn }) => {
  await signIn();
  await openIssueCard(page, LANDMARKS.repeated);
  await page.getByTestId('options').tap();
  await page.locator('app-options-popup-content').waitFor();
  await page.waitForTimeout(500);
});

picture('issue-card-author', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.repeated);
  await swipeTo(card, 'main-info-slide');
  await card.locator('.author').tap();
  await page.waitForTimeout(800);
});

picture('issue-card-edit-title', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.repeated);
  await card.locator('app-issue-title .edit').tap();
  await card.locator('app-issue-title input').fill('');
});

picture('issue-card-edit-description', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.checkList);
  await card.locator('[data-slide="description-slide"] .edit-button').tap();
  await page.locator('app-edit-description-modal .jodit-wysiwyg img').last().waitFor();
  await page.waitForTimeout(500);
});

picture('issue-card-people', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.partner);
  await card.locator('app-issue-card-time-entries-widget').scrollIntoViewIfNeeded();
  await page.waitForTimeout(500);
});

for (const people of ['coexecutors', 'observers']) {
  picture(`issue-card-edit-${people}`, async ({ page, signIn }) => {
    await signIn();
    const card = await openIssueCard(page, LANDMARKS.partner);
    await card.locator(`app-issue-card-${people}-widget .secondary`).tap();
    await page.waitForTimeout(800);
  });
}

picture('issue-card-refresh', async ({ page, server, signIn }) => {
  await signIn();
  await openIssueCard(page, LANDMARKS.repeated);
  await server.slow(`issues/${LANDMARKS.repeated}`, 60_000);
  const finger = await page.context().newCDPSession(page);
  const touch = (type: string, y?: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type: type as 'touchStart',
      touchPoints: y === undefined ? [] : [{ x: 200, y }],
    });
  await touch('touchStart', 150);
  for (let y = 160; y <= 400; y += 20) await touch('touchMove', y);
  await page.waitForTimeout(300);
});
