import { Injectable } from '@angular/core';
import { DeviceInformationPlugin } from './device-information.plugin';

/** Facts about the device. They are loaded before the app starts, so they can be read at once. */
@Injectable({ providedIn: 'root', useFactory: () => new DeviceInformationPlugin() })
export abstract class DeviceInformation {
  abstract readonly manufacturer: string;
  abstract readonly model: string;
  /** Name of the operating system. On a phone it is known before the other facts. */
  abstract readonly platform: string;
  abstract readonly version: string;
  abstract readonly uuid: string;
  abstract load(): Promise<void>;
}
