import { Injectable } from '@angular/core';
import { KeepAwake } from '@capacitor-community/keep-awake';

@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceKeepAwake => ({
    keepAwake: () => whereSupported(() => KeepAwake.keepAwake()),
    allowSleep: () => whereSupported(() => KeepAwake.allowSleep()),
  }),
})
export abstract class DeviceKeepAwake {
  /** Keeps the screen on until `allowSleep` is called. */
  abstract keepAwake(): Promise<void>;
  abstract allowSleep(): Promise<void>;
}

async function whereSupported(work: () => Promise<void>): Promise<void> {
  if ((await KeepAwake.isSupported()).isSupported) await work();
}
