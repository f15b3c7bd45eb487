import { mkdirSync, watch } from 'node:fs';
import type { ServerResponse } from 'node:http';

const SETTLED_AFTER = 200;

/** Tells open pages when a new build stands in the folder. */
export class Builds {
  private readonly pages = new Set<ServerResponse>();
  private settling?: NodeJS.Timeout;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    watch(folder, { recursive: true, persistent: false }, () => {
      clearTimeout(this.settling);
      this.settling = setTimeout(() => this.announce(), SETTLED_AFTER);
    });
  }

  tell(page: ServerResponse): void {
    page.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
    page.write(': waiting\n\n');
    this.pages.add(page);
    page.on('close', () => this.pages.delete(page));
  }

  private announce(): void {
    this.pages.forEach((page) => page.write('data: new\n\n'));
  }
}
