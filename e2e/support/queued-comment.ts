import type { Page } from '@playwright/test';
import { PhoneFiles } from './phone-files';

interface DocumentStore {
  collections: { name: string; data: object[]; maxId: number }[];
}

/**
 * Stores a comment that the server has refused, in the form of an earlier version of the app, and opens the app again.
 */
export async function leaveQueuedComment(page: Page, attachedFiles: string[] = []): Promise<void> {
  // A page without the app, which would overwrite the change.
  await page.goto('/assets/favicon.svg');
  const files = new PhoneFiles(page);
  for (const name of attachedFiles) await files.write(`cache/${name}`, name);

  const path = await files.documentsPath();
  const store = JSON.parse(await files.read(path)) as DocumentStore;
  const actions = store.collections.find(({ name }) => name === 'asyncActions')!;
  actions.data.push({ $loki: ++actions.maxId, meta: {}, ...refusedComment(attachedFiles) });
  await files.write(path, JSON.stringify(store));

  await page.evaluate(() => localStorage.removeItem('ASYNC_ACTIONS_MIGRATED'));
  await page.goto('/');
}

const refusedComment = (files: string[]) => ({
  id: crypto.randomUUID(),
  type: 'comment_create',
  state: 'error',
  errorCode: 3,
  createdAt: Date.now(),
  issueSequentialId: 1,
  issueTitle: 'A ticket',
  content: 'Written in the cellar',
  isPublic: true,
  sendToPartner: false,
  author: {},
  files: files.map((fileName) => ({ historyEventAttachment: { fileName, isImage: false, size: 1 } })),
});
