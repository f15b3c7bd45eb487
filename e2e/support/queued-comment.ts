import type { Page } from '@playwright/test';

/**
 * Leaves a comment that the server refused on the agent's phone, the way an earlier version of the app did, and
 * opens the app again.
 */
export async function leaveQueuedComment(page: Page, files: string[] = []): Promise<void> {
  // A page of the same place where the app does not run, and so can't write over the change.
  await page.goto('/assets/favicon.svg');
  await page.evaluate(writeQueuedComment, files);
  await page.goto('/');
}

async function writeQueuedComment(files: string[]): Promise<void> {
  const root = await (await navigator.storage.getDirectory()).getDirectoryHandle('device-files');
  const write = async (file: FileSystemFileHandle, content: string): Promise<void> => {
    const writable = await file.createWritable();
    await writable.write(content);
    await writable.close();
  };
  const cache = await root.getDirectoryHandle('cache', { create: true });
  for (const name of files) await write(await cache.getFileHandle(name, { create: true }), name);

  for await (const entry of (await root.getDirectoryHandle('data')).values()) {
    if (!/^loki__wexlon-mobile\.\d+/.test(entry.name)) continue;
    const file = entry as FileSystemFileHandle;
    const store = JSON.parse(await (await file.getFile()).text()) as {
      collections: { name: string; data: object[]; maxId: number }[];
    };
    const actions = store.collections.find(({ name }) => name === 'asyncActions')!;
    actions.data.push({
      $loki: ++actions.maxId,
      meta: {},
      id: crypto.randomUUID(),
      type: 'comment_create',
      state: 'error',
      createdAt: Date.now(),
      finishedAt: null,
      issueSequentialId: 1265,
      issueTitle: 'Ticket',
      content: 'Written in the cellar',
      isPublic: true,
      sendToPartner: false,
      author: {},
      files: files.map((fileName) => ({ historyEventAttachment: { fileName, isImage: false, size: 1 } })),
    });
    await write(file, JSON.stringify(store));
  }
  localStorage.removeItem('ASYNC_ACTIONS_MIGRATED');
}
