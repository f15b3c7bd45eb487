import type { Page } from '@playwright/test';

/**
 * The files that the app keeps on a phone lie in the browser's private file system, in directories named as there.
 * Paths look like "cache/photo.jpg".
 */
export class PhoneFiles {
  constructor(private readonly page: Page) {}

  list(directory: string): Promise<string[]> {
    return this.page.evaluate(async (path) => {
      let handle = await (await navigator.storage.getDirectory()).getDirectoryHandle('device-files');
      for (const name of path.split('/')) handle = await handle.getDirectoryHandle(name);
      const names: string[] = [];
      for await (const name of handle.keys()) names.push(name);
      return names.sort();
    }, directory);
  }

  /** Where the agent's documents lie. They are written some seconds after a change. */
  async documentsPath(): Promise<string> {
    const name = (await this.list('data')).find((entry) => entry.startsWith('loki__'));
    return `data/${name}`;
  }

  read(path: string): Promise<string> {
    return this.access(path);
  }

  async write(path: string, content: string): Promise<void> {
    await this.access(path, content);
  }

  private access(path: string, content?: string): Promise<string> {
    return this.page.evaluate(
      async ({ names, fileName, newContent }) => {
        let handle = await (await navigator.storage.getDirectory()).getDirectoryHandle('device-files');
        for (const name of names) handle = await handle.getDirectoryHandle(name, { create: true });
        const file = await handle.getFileHandle(fileName, { create: newContent !== undefined });
        if (newContent === undefined) return (await file.getFile()).text();
        const writable = await file.createWritable();
        await writable.write(newContent);
        await writable.close();
        return newContent;
      },
      { names: path.split('/').slice(0, -1), fileName: path.split('/').at(-1)!, newContent: content },
    );
  }
}
