import type { DeviceFiles } from '../files/device-files';
import type { DeviceFileOpener } from './device-file-opener';

/**
 * Types that a browser shows without running anything in them. An SVG or HTML file could act in the name of the app.
 */
const SHOWN_TYPES = /^(image\/(?!svg)|video\/|audio\/|application\/pdf$|text\/plain$)/;
const TIME_TO_LOAD_MS = 60_000;

/** Opens a file in a new tab. A file that is unsafe or can't be shown is downloaded instead. */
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
