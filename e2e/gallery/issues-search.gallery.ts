import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

picture('issues-search', async ({ page, signIn, language }) => {
  await signIn();
  await page.getByTestId('search').tap();
  await page.locator('app-issues-search-form-page input').fill(language === 'ru' ? 'касса' : 'till');
});

picture('issues-search-found', async ({ page, signIn, language }) => {
  await signIn();
  const searchString = language === 'ru' ? 'касса' : 'till';
  await openInApp(page, `/search-form/issues-search-list;searchString=${encodeURIComponent(searchString)}`);
  await page.locator('app-issues-search-list').getByTestId('issue').first().waitFor();
});

picture('issues-search-none', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/search-form/issues-search-list;searchString=xyz');
  await page.getByTestId('empty').waitFor();
});
