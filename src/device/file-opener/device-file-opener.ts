import { inject, Injectable } from '@angular/core';
import { DeviceFiles } from '../files/device-files';
import { isPhoneShell } from '../phone-shell';
import { DeviceFileOpenerBrowser } from './device-file-opener.browser';
import { DeviceFileOpenerPhone } from './device-file-opener.phone';

@Injectable({
  providedIn: 'root',
  useFactory: () =>
    isPhoneShell() ? new DeviceFileOpenerPhone() : new DeviceFileOpenerBrowser(inject(DeviceFiles)),
})
export abstract class DeviceFileOpener {
  /**
   * Opens a file in the app that the device has for its type. Rejects with a `NoAppForFileError` when there is none.
   */
  abstract open(uri: string, mimeType: string): Promise<void>;
}
