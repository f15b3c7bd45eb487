import { Device } from '@capacitor/device';
import type { DeviceInformation } from './device-information';

/** In a browser the plugin describes the browser and makes up an id. */
export class DeviceInformationPlugin implements DeviceInformation {
  manufacturer = '';
  model = '';
  platform = '';
  version = '';
  uuid = '';

  async load(): Promise<void> {
    const [info, { identifier }] = await Promise.all([Device.getInfo(), Device.getId()]);
    this.manufacturer = info.manufacturer;
    this.model = info.model;
    this.platform = info.operatingSystem;
    this.version = info.osVersion;
    this.uuid = identifier;
  }
}
