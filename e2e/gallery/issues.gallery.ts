import { picture } from './picture';

picture('issues', async ({ page, signIn }) => {
  await signIn();
  await page.getByTestId('issue').first().waitFor();
});

picture('issues-loading', async ({ server, signIn }) => {
  await server.slow('issues', 60_000);
  await signIn();
});

picture('issues-empty', async ({ page, server, signIn }) => {
  await server.disturb({
    path: 'issues',
    answer: { body: { collection: [], totalCount: 0, totalPages: 0 } },
  });
  await signIn();
  await page.getByTestId('empty').waitFor();
});

picture('issues-failed', async ({ page, server, signIn }) => {
  await server.fail('issues', 500);
  await signIn();
  await page.getByTestId('failed').or(page.getByTestId('stored-copy')).waitFor();
});
