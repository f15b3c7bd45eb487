import type { Page } from '@playwright/test';

/** Each file of the engine begins with this many bytes for the name of its database. */
const HEADER = 4096;

/**
 * Replaces a text by another one of the same length in the agent's tables, while the app is closed. Ends on a page
 * without the app.
 */
export async function changeDatabase(page: Page, text: string, replacement: string): Promise<void> {
  await page.goto('/assets/favicon.svg');
  // The engine holds this lock for a moment after its page has closed.
  await page.evaluate(() => navigator.locks.request('sqlite', () => undefined));
  const changes = await page.evaluate(
    async ({ header, from, to }) => {
      const readText = (bytes: ArrayBuffer) => new TextDecoder('latin1').decode(bytes);
      const asBytes = (latin: string) => Uint8Array.from(latin, (character) => character.charCodeAt(0));

      async function* files(directory: FileSystemDirectoryHandle): AsyncGenerator<FileSystemFileHandle> {
        for await (const handle of directory.values()) {
          if (handle instanceof FileSystemFileHandle) yield handle;
          else yield* files(handle as FileSystemDirectoryHandle);
        }
      }

      for await (const handle of files(await navigator.storage.getDirectory())) {
        const file = await handle.getFile();
        const name = readText(await file.slice(0, header).arrayBuffer());
        if (!/^\/wexlon_\d+\0/.test(name)) continue;
        const parts = readText(await file.slice(header).arrayBuffer()).split(from);
        const writable = await handle.createWritable({ keepExistingData: true });
        await writable.write({ type: 'write', position: header, data: asBytes(parts.join(to)) });
        await writable.close();
        return parts.length - 1;
      }
      return 0;
    },
    { header: HEADER, from: text, to: replacement },
  );
  if (!changes) throw new Error(`The agent's tables hold no "${text}"`);
}
