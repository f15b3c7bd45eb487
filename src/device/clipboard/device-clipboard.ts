import { Injectable } from '@angular/core';
import { Clipboard } from '@capacitor/clipboard';

@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceClipboard => ({ write: (text) => Clipboard.write({ string: text }) }),
})
export abstract class DeviceClipboard {
  abstract write(text: string): Promise<void>;
}
