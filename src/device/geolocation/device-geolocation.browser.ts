import type { DeviceGeolocation, DevicePosition, LocationPermission } from './device-geolocation';

/**
 * A browser tells a page its position and asks the agent itself. It can't follow the agent after the page is closed.
 */
export class DeviceGeolocationBrowser implements DeviceGeolocation {
  readonly canFollow = false;

  async permission(): Promise<LocationPermission> {
    const { state } = await navigator.permissions.query({ name: 'geolocation' });
    return state === 'granted' ? 'when-in-use' : state;
  }

  isSwitchedOff(): Promise<boolean> {
    return Promise.resolve(false);
  }

  /** The browser asks when the position is read. It has no settings that the app could open. */
  requestPermission(): Promise<LocationPermission> {
    return Promise.resolve('prompt');
  }

  follow(): Promise<void> {
    return Promise.resolve();
  }

  stopFollowing(): Promise<void> {
    return Promise.resolve();
  }

  async currentPosition(options: { maximumAge: number; timeout?: number }): Promise<DevicePosition> {
    const { coords, timestamp } = await new Promise<GeolocationPosition>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, (error) => reject(new Error(error.message)), options),
    );
    const { latitude, longitude, altitudeAccuracy } = coords;
    return { latitude, longitude, altitudeAccuracy, time: timestamp };
  }

  openAppSettings(): Promise<void> {
    return Promise.resolve();
  }

  async post(url: string, headers: Record<string, string>, body: object): Promise<number> {
    return (await fetch(url, { method: 'POST', headers, body: JSON.stringify(body) })).status;
  }
}
