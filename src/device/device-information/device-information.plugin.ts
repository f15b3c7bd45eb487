import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import type { DeviceInformation } from './device-information';

const SYSTEMS: Record<string, string | undefined> = { ios: 'iOS', android: 'Android' };

/** In a browser the plugin describes the browser and makes up an id. */
export class DeviceInformationPlugin implements DeviceInformation {
  manufacturer = '';
  model = '';
  platform = SYSTEMS[Capacitor.getPlatform()] ?? '';
  version = '';
  uuid = '';

  async load(): Promise<void> {
    const [info, { identifier }] = await Promise.all([Device.getInfo(), Device.getId()]);
    this.manufacturer = info.manufacturer;
    this.model = info.model;
    this.platform ||= info.operatingSystem;
    this.version = info.osVersion;
    this.uuid = identifier;
  }
}
