import { LANDMARKS } from '../../account-server/seed/landmarks';
import { Colleague } from '../support/colleague';
import { openIssueCard, swipeTo } from '../support/issue-card';
import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

const NESTED = 1001;

picture('issue-card', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.checkList);
  await swipeTo(card, 'description-slide');
  await card.locator('app-issue-description-slide img').last().waitFor();
  await page.waitForTimeout(500);
});

picture('issue-card-long-texts', async ({ page, server, account, language, signIn }) => {
  const colleague = await Colleague.signIn(server.address, 'dispatcher', account);
  const title =
    language === 'ru'
      ? 'Холодильная камера не держит температуру после планового обслуживания, товар перенесли на склад №2, срочно'
      : 'The freezer does not keep its temperature after the yearly service, the goods were moved to warehouse 2, urgent';
  for (const number of [NESTED, LANDMARKS.parent])
    await colleague.patch(`issues/${number}/titles`, { title });
  await signIn();
  await openIssueCard(page, NESTED);
});

/** What the server's editor can hold, as wide and as long as it comes. */
const RICH_TEXT = `
<p>Параметры холодильной установки и высокотемпературноконденсаторного блока, https://example.com/plan/2026</p>
<table><tbody>
  <tr><th>Узел</th><th>Температура</th><th>Давление</th><th>Наработка</th><th>Ответственный</th></tr>
  <tr><td>Компрессор</td><td>−18 °C</td><td>12,4 бар</td><td>14 200 ч</td><td>Белова</td></tr>
</tbody></table>
<pre class="ckeditor-codesnippet"><code class="language-sql">select unit, temperature, pressure from journal where unit = 'K-12' order by taken_at desc</code></pre>
<p><img src="/issues/1/attachments/99"></p>
<div class="ckeditor-spoiler">
  <div class="ckeditor-spoiler-title"><div class="ckeditor-spoiler-toggle ckeditor-spoiler-show-icon"></div>Журнал</div>
  <div class="ckeditor-spoiler-content" style="display: none">12:41 отказ</div>
</div>${'<p>Проверить уплотнение двери и слив.</p>'.repeat(9)}`;

for (const width of [320, 390]) {
  picture(`issue-card-rich-text-${width}`, async ({ page, server, account, signIn }) => {
    const colleague = await Colleague.signIn(server.address, 'dispatcher', account);
    await colleague.patch(`issues/${LANDMARKS.repeated}/descriptions`, { description: RICH_TEXT });
    await page.setViewportSize({ width, height: 844 });
    await signIn();
    const card = await openIssueCard(page, LANDMARKS.repeated);
    await swipeTo(card, 'description-slide');
    await card.locator('app-rich-text .hljs-keyword').first().waitFor();
    await page.waitForTimeout(500);
  });
}

for (const slide of ['main-info-slide', 'parameters-slide', 'repeated-issue-slide']) {
  picture(`issue-card-${slide}`, async ({ page, signIn }) => {
    await signIn();
    await swipeTo(await openIssueCard(page, LANDMARKS.repeated), slide);
  });
}

picture('issue-card-options', async ({ page, signIn }) => {
  await signIn();
  await openIssueCard(page, LANDMARKS.repeated);
  await page.locator('app-issue-card-page').getByTestId('options').tap();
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
  await swipeTo(card, 'description-slide');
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

picture('issue-card-kept-offline', async ({ page, network, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.repeated);
  await card.getByTestId('options').tap();
  await page.locator('app-options-popup-content lib-action-item').first().tap();
  await card.locator('app-offline-state-indicator [data-state=cached]').waitFor({ timeout: 40_000 });
  await network.off();
  await card.getByTestId('options').tap();
  await page.waitForTimeout(500);
});

picture('issue-card-stored-copy', async ({ page, server, signIn }) => {
  await signIn();
  await page.getByTestId('issue').first().waitFor();
  await server.fail(`issues/${LANDMARKS.repeated}`, 500);
  await openInApp(page, `/issues/${LANDMARKS.repeated}`);
  await page.locator('ion-toast').waitFor();
});

for (const status of [404, 500]) {
  picture(`issue-card-failed-${status}`, async ({ page, server, signIn }) => {
    await signIn();
    await server.fail(`issues/${NESTED}`, status);
    await openInApp(page, `/issues/${NESTED}`);
    if (status === 404) await page.locator('ion-alert button').tap();
    await page.getByTestId('load-failed').waitFor();
    await page.waitForTimeout(500);
  });
}

picture('issue-card-not-on-phone', async ({ page, network, signIn }) => {
  await signIn();
  await network.off();
  await openInApp(page, `/issues/${NESTED}`);
  await page.getByTestId('load-failed').waitFor();
  await page.waitForTimeout(500);
});

picture('issue-card-client', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.checkList);
  await card.locator('lib-equipment-item .arrow').first().tap();
  await page.waitForTimeout(500);
});

picture('issue-card-partner', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.parent);
  await swipeTo(card, 'main-info-slide');
  await card.getByTestId('partner').tap();
  await page.waitForTimeout(800);
});

picture('issue-card-planned-time', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.parent);
  await swipeTo(card, 'main-info-slide');
  await card.getByTestId('planned-execution-in-hours').tap();
  await page.locator('planned-execution-edit-modal input').last().fill('100');
  await page.waitForTimeout(500);
});

picture('issue-card-rate', async ({ page, server, account, signIn }) => {
  const colleague = await Colleague.signIn(server.address, 'dispatcher', account);
  type Rated = { collection: { sequential_id: number; rate?: string }[] };
  const { collection } = await colleague.get<Rated>('issues?page=5');
  await signIn();
  const card = await openIssueCard(page, collection.find(({ rate }) => rate)!.sequential_id);
  await card.locator('app-issue-card-rate-modal lib-header-button').tap();
  await page.waitForTimeout(800);
});
