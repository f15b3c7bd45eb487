import { FileOpener } from '@capacitor-community/file-opener';
import type { DeviceFileOpener } from './device-file-opener';
import { NoAppForFileError } from './no-app-for-file-error';

/** The plugin's codes for "no app can open the file" and "unknown type". */
const NO_APP_CODES = ['8', '10'];

export class DeviceFileOpenerPhone implements DeviceFileOpener {
  async open(uri: string, mimeType: string): Promise<void> {
    try {
      await FileOpener.open({ filePath: uri, contentType: mimeType });
    } catch (error) {
      const { code = '' } = error as { code?: string };
      throw NO_APP_CODES.includes(code) ? new NoAppForFileError(mimeType, { cause: error }) : error;
    }
  }
}
