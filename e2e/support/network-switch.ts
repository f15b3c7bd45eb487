import type { BrowserContext } from '@playwright/test';
import { PageFiles } from '../../account-server/page/page-files';

/** Behind these addresses stands the account's server; all others are files that a phone holds itself. */
const SERVER = /^\/(mobile|files|faye|control)\//;

/** Takes the phone into the cellar and back. The app can be opened again without a network, as on a phone. */
export class NetworkSwitch {
  private readonly appFiles: PageFiles;
  private endSilence = () => {};

  constructor(
    private readonly context: BrowserContext,
    private readonly address: string,
    page: string,
    environment: string,
  ) {
    this.appFiles = new PageFiles(page, { environment, reloads: false });
  }

  async off(): Promise<void> {
    await this.context.route(
      (url) => this.isOurs(url) && !SERVER.test(url.pathname),
      async (route) => {
        const file = await this.appFiles.read(new URL(route.request().url()).pathname);
        if (!file) return route.fulfill({ status: 404 });
        return route.fulfill({ contentType: file.contentType, body: Buffer.from(file.bytes) });
      },
    );
    await this.context.setOffline(true);
  }

  /**
   * A signal that carries nothing. It is made here and not at the server, since a browser lets few requests hang
   * before it also holds up the app's files.
   */
  async silence(): Promise<void> {
    const end = new Promise<void>((resolve) => (this.endSilence = resolve));
    await this.context.route(
      (url) => this.isOurs(url) && SERVER.test(url.pathname),
      async (route) => {
        await end;
        await route.continue();
      },
    );
  }

  async on(): Promise<void> {
    this.endSilence();
    await this.context.setOffline(false);
    // Files that are being read still go to the page.
    await this.context.unrouteAll({ behavior: 'wait' });
  }

  private isOurs({ origin }: URL): boolean {
    return origin === this.address;
  }
}
