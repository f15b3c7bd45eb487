import type { DeviceFiles } from '../files/device-files';
import type { DeviceFileOpener } from './device-file-opener';

/** What a browser shows without running anything in it. An SVG or HTML file could act as this app. */
const SHOWN_TYPES = /^(image\/(?!svg)|video\/|audio\/|application\/pdf$|text\/plain$)/;
const TIME_TO_LOAD_MS = 60_000;

/** Shows a file in a tab of its own, or saves it where showing it isn't safe or isn't possible. */
export class DeviceFileOpenerBrowser implements DeviceFileOpener {
  constructor(private readonly files: DeviceFiles) {}

  async open(uri: string, mimeType: string): Promise<void> {
    const file = await this.files.file(uri);
    const address = URL.createObjectURL(new Blob([await file.arrayBuffer()], { type: mimeType }));
    setTimeout(() => URL.revokeObjectURL(address), TIME_TO_LOAD_MS);

    const isShown = SHOWN_TYPES.test(mimeType) && window.open(address, '_blank');
    if (!isShown) Object.assign(document.createElement('a'), { href: address, download: file.name }).click();
  }
}
