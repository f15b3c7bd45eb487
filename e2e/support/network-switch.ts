import type { BrowserContext } from '@playwright/test';
import { PageFiles } from '../../account-server/page/page-files';

/** Requests to the account's server. All others are for files that a phone has itself. */
const SERVER = /^\/(mobile|files|faye|control)\//;

/** Newer browsers forget at each new page that the network is switched off, and take themselves to be online. */
const OPENED_OFFLINE = `<!doctype html><script>
  let isOnline = false;
  Object.defineProperty(navigator, 'onLine', { get: () => isOnline });
  window.switchNetwork = (on) => {
    if (on !== isOnline) { isOnline = on; dispatchEvent(new Event(on ? 'online' : 'offline')); }
  };
</script>`;

/** Switches the network off and on. The app can be opened without a network, as on a phone. */
export class NetworkSwitch {
  /** For what hears of the network in another way than the page does. */
  onChange?: (isOn: boolean) => void;
  private readonly appFiles: PageFiles;
  private endSilence = () => {};
  private isOff = false;

  constructor(
    private readonly context: BrowserContext,
    private readonly address: string,
    page: string,
    environment: string,
  ) {
    this.appFiles = new PageFiles(page, { environment, reloads: false });
  }

  async off(): Promise<void> {
    this.isOff = true;
    await this.context.route(
      (url) => this.isOff && this.isOurs(url) && !SERVER.test(url.pathname),
      async (route) => {
        const file = await this.appFiles.read(new URL(route.request().url()).pathname);
        if (!file) return route.fulfill({ status: 404 });
        const body = Buffer.from(file.bytes);
        if (!file.contentType?.includes('html'))
          return route.fulfill({ contentType: file.contentType, body });
        return route.fulfill({ contentType: file.contentType, body: OPENED_OFFLINE + body.toString() });
      },
    );
    await this.context.setOffline(true);
    await this.tellPages(false);
  }

  /**
   * Lets requests hang without an answer. This happens in the browser and not at the server, since a browser with
   * several hanging requests also stops loading the app's files.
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

  /** The routes stay: while they are taken away, a browser can lose the requests that the app sends just then. */
  async on(): Promise<void> {
    this.endSilence();
    this.isOff = false;
    await this.context.setOffline(false);
    await this.tellPages(true);
  }

  private async tellPages(on: boolean): Promise<void> {
    this.onChange?.(on);
    type Told = { switchNetwork?: (on: boolean) => void };
    for (const page of this.context.pages()) {
      await page.evaluate((isOn) => (window as Told).switchNetwork?.(isOn), on);
    }
  }

  private isOurs({ origin }: URL): boolean {
    return origin === this.address;
  }
}
