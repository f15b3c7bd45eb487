import type { DeviceFileOpener } from './device-file-opener';

export class DeviceFileOpenerFake implements DeviceFileOpener {
  readonly opened: { uri: string; mimeType: string }[] = [];
  /** While set, no file can be opened. */
  error?: Error;

  async open(uri: string, mimeType: string): Promise<void> {
    if (this.error) throw this.error;
    this.opened.push({ uri, mimeType });
  }
}
