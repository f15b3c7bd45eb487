import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from '@device/device-information/device-information';
import { Platform } from '@ionic/angular/platform';

/** Tells whether the app runs on Android or iOS. A browser counts as Android unless its user agent says otherwise. */
@Injectable({ providedIn: 'root' })
export class PlatformDefinitionService {
  readonly IOS_PLATFORM_NAME = 'ios';
  readonly ANDROID_PLATFORM_NAME = 'android';
  readonly IOS_PLATFORMS_FROM_DEVICE_PLUGIN = ['iOS', 'Mac OS X'];
  readonly XIAOMI_MANUFACTURER = 'xiaomi';
  readonly ANDROID_WEB_VIEW_VERSION_PATTERN = /Chrome\/(\d+)/;

  readonly platform = inject(Platform);
  readonly device = inject(DeviceInformation);

  isIos(): boolean {
    if (this.platformIsValid()) return this.platform.is(this.IOS_PLATFORM_NAME);
    return this.definePlatformByDevicePlugin() === this.IOS_PLATFORM_NAME;
  }

  isXiaomi(): boolean {
    return this.device.manufacturer.toLowerCase() === this.XIAOMI_MANUFACTURER;
  }

  androidVersion(): number | null {
    return this.isIos() ? null : wholeNumber(this.device.version);
  }

  androidWebViewVersion(): number | null {
    if (this.isIos()) return null;
    return wholeNumber(this.ANDROID_WEB_VIEW_VERSION_PATTERN.exec(navigator.userAgent)?.[1]);
  }

  platformIsValid(): boolean {
    const platforms = this.platform.platforms();
    return platforms.includes(this.ANDROID_PLATFORM_NAME) || platforms.includes(this.IOS_PLATFORM_NAME);
  }

  /** On a Mac the iPad app looks like a browser, so the device must be asked. */
  definePlatformByDevicePlugin(): string | undefined {
    const isIos = this.IOS_PLATFORMS_FROM_DEVICE_PLUGIN.includes(this.device.platform);
    return isIos ? this.IOS_PLATFORM_NAME : undefined;
  }
}

function wholeNumber(text = ''): number | null {
  const number = parseInt(text, 10);
  return Number.isNaN(number) ? null : number;
}
