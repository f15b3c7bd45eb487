import {
  BackgroundGeolocation,
  type BackgroundGeolocationPermissionStatus,
  type Location,
} from '@capgo/background-geolocation';
import { Capacitor, CapacitorHttp, registerPlugin } from '@capacitor/core';
import { Geolocation } from '@capacitor/geolocation';
import type {
  DeviceGeolocation,
  DevicePosition,
  FollowListeners,
  FollowOptions,
  LocationPermission,
  PermissionLevel,
} from './device-geolocation';

const POST_TIMEOUT_MS = 30_000;

/** The app's own plugin, on Android only. The other one there repeats its question until the agent agrees. */
const PositionPermission = registerPlugin<{
  requestPermissions(options: { permissions: ('location' | 'background')[] }): Promise<unknown>;
}>('PositionPermission');

export class DeviceGeolocationPhone implements DeviceGeolocation {
  readonly canFollow = true;
  private question?: Promise<unknown>;

  async permission(): Promise<LocationPermission> {
    return asPermission(await BackgroundGeolocation.checkPermissions());
  }

  async requestPermission(level: PermissionLevel): Promise<LocationPermission> {
    if (isAndroid()) return this.requestOnAndroid(level);
    const permissions: ('location' | 'backgroundLocation' | 'notification')[] =
      level === 'always' ? ['location', 'backgroundLocation'] : ['location', 'notification'];
    return asPermission(await BackgroundGeolocation.requestPermissions({ permissions }));
  }

  private async requestOnAndroid(level: PermissionLevel): Promise<LocationPermission> {
    const isForBackground = level === 'always';
    const { backgroundLocation } = await BackgroundGeolocation.checkPermissions();
    // Once refused for good, it is asked for no more; the system's page of the app still offers it.
    if (isForBackground && backgroundLocation === 'denied') await this.openAppSettings();
    else {
      const permissions: ['background' | 'location'] = [isForBackground ? 'background' : 'location'];
      this.question = PositionPermission.requestPermissions({ permissions });
      await this.question.finally(() => (this.question = undefined));
    }
    return this.permission();
  }

  // Given an address, the plugin would send positions itself, but keep the agent's token and lose what fails.
  follow({ title, message, distanceFilter }: FollowOptions, listeners: FollowListeners): Promise<void> {
    return BackgroundGeolocation.start(
      { backgroundTitle: title, backgroundMessage: message, distanceFilter, requestPermissions: false },
      (location, error) => {
        if (location) listeners.position(asPosition(location));
        // An iPhone goes on after whatever has no code.
        else if (error && (error.code || isAndroid())) listeners.failure(error.code ?? error.message);
      },
    );
  }

  stopFollowing(): Promise<void> {
    return BackgroundGeolocation.stop();
  }

  async currentPosition(options: { maximumAge: number; timeout?: number }): Promise<DevicePosition> {
    // Android takes a second question while one is open for a refusal.
    await this.question;
    const { coords, timestamp } = await Geolocation.getCurrentPosition({
      enableHighAccuracy: true,
      ...options,
    });
    const { latitude, longitude, altitudeAccuracy } = coords;
    return { latitude, longitude, altitudeAccuracy: altitudeAccuracy ?? null, time: timestamp };
  }

  openAppSettings(): Promise<void> {
    return BackgroundGeolocation.openSettings();
  }

  async post(url: string, headers: Record<string, string>, data: object): Promise<number> {
    const timeouts = { connectTimeout: POST_TIMEOUT_MS, readTimeout: POST_TIMEOUT_MS };
    return (await CapacitorHttp.post({ url, headers, data, ...timeouts })).status;
  }
}

function isAndroid(): boolean {
  return Capacitor.getPlatform() === 'android';
}

function asPermission(status: BackgroundGeolocationPermissionStatus): LocationPermission {
  const { location, backgroundLocation } = status;
  if (backgroundLocation === 'always' || backgroundLocation === 'granted') return 'always';
  if (location === 'granted' || backgroundLocation === 'when_in_use') return 'when-in-use';
  return location === 'denied' ? 'denied' : 'prompt';
}

function asPosition({ latitude, longitude, altitudeAccuracy, time }: Location): DevicePosition {
  return { latitude, longitude, altitudeAccuracy, time: time ?? Date.now() };
}
