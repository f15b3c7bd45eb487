import { NewIssueForm } from '../support/new-issue-form';
import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

/** A work type whose tickets have no required fields of their own. */
const IN_HOUSE = 6;

async function openForm({ page, signIn }: Scene): Promise<NewIssueForm> {
  await signIn();
  await openInApp(page, '/companies/1/issues');
  return NewIssueForm.open(page);
}

picture('new-ticket', async (scene) => {
  await openForm(scene);
});

picture('new-ticket-refused', async (scene) => {
  const form = await openForm(scene);
  await form.chooseWorkType();
  await form.write('title', 'T-104');
  await form.toggle('description');
  await form.submit();
  await scene.page.waitForTimeout(1000);
});

picture('new-ticket-maybe-sent', async (scene) => {
  const form = await openForm(scene);
  await form.chooseWorkType(IN_HOUSE);
  await form.write('title', 'T-104');
  await scene.server.cut('issues', 'half', { method: 'POST' });
  await form.submit();
  await scene.page.locator('ion-alert').waitFor();
});
