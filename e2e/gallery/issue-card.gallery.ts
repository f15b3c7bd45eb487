import { LANDMARKS } from '../../account-server/seed/landmarks';
import { openIssueCard } from '../support/issue-card';
import { picture } from './picture';

picture('issue-card', async ({ page, signIn }) => {
  await signIn();
  await openIssueCard(page, LANDMARKS.checkList);
});

picture('issue-card-options', async ({ page, signIn }) => {
  await signIn();
  await openIssueCard(page, LANDMARKS.repeated);
  await page.getByTestId('options').tap();
  await page.locator('app-options-popup-content').waitFor();
});
