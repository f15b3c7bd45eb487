import {
  BackgroundGeolocation,
  type BackgroundGeolocationPermissionStatus,
  type Location,
} from '@capgo/background-geolocation';
import { CapacitorHttp } from '@capacitor/core';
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

export class DeviceGeolocationPhone implements DeviceGeolocation {
  readonly canFollow = true;

  async permission(): Promise<LocationPermission> {
    return asPermission(await BackgroundGeolocation.checkPermissions());
  }

  async requestPermission(level: PermissionLevel): Promise<LocationPermission> {
    const permissions: ('location' | 'backgroundLocation' | 'notification')[] =
      level === 'always' ? ['location', 'backgroundLocation'] : ['location', 'notification'];
    return asPermission(await BackgroundGeolocation.requestPermissions({ permissions }));
  }

  // Given an address, the plugin would send positions itself, but keep the agent's token and lose what fails.
  follow({ title, message, distanceFilter }: FollowOptions, listeners: FollowListeners): Promise<void> {
    return BackgroundGeolocation.start(
      { backgroundTitle: title, backgroundMessage: message, distanceFilter, requestPermissions: false },
      (location, error) => {
        if (error) listeners.failure(error.code ?? error.message);
        else if (location) listeners.position(asPosition(location));
      },
    );
  }

  stopFollowing(): Promise<void> {
    return BackgroundGeolocation.stop();
  }

  async currentPosition(options: { maximumAge: number; timeout?: number }): Promise<DevicePosition> {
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

function asPermission(status: BackgroundGeolocationPermissionStatus): LocationPermission {
  const { location, backgroundLocation } = status;
  if (backgroundLocation === 'always' || backgroundLocation === 'granted') return 'always';
  if (location === 'granted' || backgroundLocation === 'when_in_use') return 'when-in-use';
  return location === 'denied' ? 'denied' : 'prompt';
}

function asPosition({ latitude, longitude, altitudeAccuracy, time }: Location): DevicePosition {
  return { latitude, longitude, altitudeAccuracy, time: time ?? Date.now() };
}
