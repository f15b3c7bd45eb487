import { inject, Injectable } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceInfoService } from './device-info.service';

/** The text key of a fact's name, and the fact. */
export type DeviceFact = readonly [label: string, value: string];

/** What support asks an agent for. */
@Injectable({ providedIn: 'root' })
export class DeviceFactsService {
  private readonly deviceApp = inject(DeviceApp);
  private readonly deviceInfoService = inject(DeviceInfoService);
  private readonly environment = inject(Environment);

  async read(): Promise<DeviceFact[]> {
    const version = await this.deviceApp.versionNumber();
    const build = this.environment.isProduction() ? '' : `(${this.environment.build})`;
    return [
      ['modals.about.version', `${version} ${build}`.trim()],
      ['modals.about.device', this.deviceInfoService.getDeviceInfo()],
      ['modals.about.system', this.deviceInfoService.getSystemInfo()],
      ['modals.about.user-agent', navigator.userAgent],
      ['modals.about.device-uuid', this.deviceInfoService.getDeviceUuid()],
    ];
  }
}
