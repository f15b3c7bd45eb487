import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from '@device/device-information/device-information';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { IOS_MODELS } from './ios-models';

/** Describes the device to the server and to the agent. */
@Injectable({ providedIn: 'root' })
export class DeviceInfoService {
  private readonly device = inject(DeviceInformation);
  private readonly platform = inject(PlatformDefinitionService);

  getDeviceInfo(): string {
    return `${this.device.manufacturer} ${this.getDeviceModel()}`;
  }

  getSystemInfo(): string {
    return `${this.device.platform} ${this.device.version}`;
  }

  getDeviceUuid(): string {
    return this.device.uuid;
  }

  getDeviceModel(): string {
    const { model } = this.device;
    return this.platform.isIos() ? (IOS_MODELS.get(model) ?? model) : model;
  }
}
