import { LANDMARKS } from '../../account-server/seed/landmarks';
import { Colleague } from '../support/colleague';
import { openIssueCard, swipeTo } from '../support/issue-card';
import { type Scene, picture } from './picture';

async function openTransfer({ page, server, account, signIn }: Scene): Promise<void> {
  const colleague = await Colleague.signIn(server.address, 'dispatcher', account);
  const files = [];
  for (const name of ['photo.png', 'offer.pdf', 'measures.txt']) files.push(await colleague.upload(name));
  const path = `issues/${LANDMARKS.partner}/history_events/comments_additions`;
  await colleague.post(path, { temp_attachments_ids: files });
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.partner);
  await swipeTo(card, 'main-info-slide');
  await card.getByTestId('transfer').tap();
  await page.locator('app-transfer-to-partner-modal .jodit-wysiwyg').waitFor();
  await page.waitForTimeout(500);
}

picture('partner-transfer', async (scene) => {
  await openTransfer(scene);
  const files = scene.page.getByTestId('file').getByRole('checkbox');
  await files.first().tap();
  await scene.page.getByTestId('client-info').tap();
  await scene.page.getByTestId('submit').tap();
});

picture('partner-choice', async (scene) => {
  await openTransfer(scene);
  await scene.page.getByTestId('partner').last().tap();
  await scene.page.waitForTimeout(800);
});

picture('partner-client', async ({ page, signIn }) => {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.longHistory);
  await card.locator('app-issue-client-slide .partner').tap();
  await page.locator('partnerships-client-info-modal app-rich-text').last().waitFor();
  await page.waitForTimeout(500);
});
