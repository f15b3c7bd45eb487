import type { DeviceInformation } from './device-information';

export class DeviceInformationFake implements DeviceInformation {
  manufacturer = 'Maker';
  model = 'Phone 7';
  platform = 'android';
  version = '16';
  uuid = 'device-1';

  load(): Promise<void> {
    return Promise.resolve();
  }
}
