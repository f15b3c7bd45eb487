import {
  BackgroundGeolocation,
  type BackgroundGeolocationPermissionStatus,
  type Location,
} from '@capgo/background-geolocation';
import { App } from '@capacitor/app';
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
import { watchedPosition } from './watched-position';

const POST_TIMEOUT_MS = 30_000;
/** After this time the system's question covers the app, if there is one. */
const QUESTION_MS = 1000;
/** Longer than the five seconds after which an iPhone gives up. */
const POSITION_TIMEOUT_MS = 20_000;
const SWITCHED_OFF = 'OS-PLUG-GLOC-0007';

/** The app's own plugin for Android. The other one repeats its question until the agent agrees. */
const PositionPermission = registerPlugin<{
  requestPermissions(options: { permissions: ('location' | 'background')[] }): Promise<unknown>;
  hasGps(): Promise<{ hasGps: boolean }>;
}>('PositionPermission');

export class DeviceGeolocationPhone implements DeviceGeolocation {
  readonly canFollow = true;
  private question?: Promise<unknown>;

  async permission(): Promise<LocationPermission> {
    return asPermission(await BackgroundGeolocation.checkPermissions());
  }

  isSwitchedOff(): Promise<boolean> {
    return Geolocation.checkPermissions().then(
      () => false,
      ({ code }: { code?: string }) => code === SWITCHED_OFF,
    );
  }

  async requestPermission(level: PermissionLevel): Promise<LocationPermission> {
    if (isAndroid()) return this.requestOnAndroid(level);
    if (level === 'always') return this.requestBackgroundOnIphone();
    return asPermission(await BackgroundGeolocation.requestPermissions({ permissions: ['location'] }));
  }

  /**
   * An iPhone asks for the position in the background only once; after that the agent must change it in the settings.
   * The plugin isn't told when the agent keeps "while using", and the app would wait for half a minute. So this waits
   * until the agent comes back from the question or the settings.
   */
  private async requestBackgroundOnIphone(): Promise<LocationPermission> {
    let hasLeft = false;
    let comeBack!: () => void;
    const isBack = new Promise<void>((resolve) => (comeBack = resolve));
    const changes = await App.addListener('appStateChange', ({ isActive }) => {
      hasLeft = true;
      if (isActive) comeBack();
    });
    try {
      BackgroundGeolocation.requestPermissions({ permissions: ['backgroundLocation'] }).catch(
        () => undefined,
      );
      await new Promise((resolve) => setTimeout(resolve, QUESTION_MS));
      if (!hasLeft) await this.openAppSettings();
      await isBack;
      return await this.permission();
    } finally {
      await changes.remove();
    }
  }

  private async requestOnAndroid(level: PermissionLevel): Promise<LocationPermission> {
    const isForBackground = level === 'always';
    const { backgroundLocation } = await BackgroundGeolocation.checkPermissions();
    // After a final refusal Android asks no more, so the app's page in the system's settings is opened.
    if (isForBackground && backgroundLocation === 'denied') await this.openAppSettings();
    else {
      const permissions: ['background' | 'location'] = [isForBackground ? 'background' : 'location'];
      this.question = PositionPermission.requestPermissions({ permissions });
      await this.question.finally(() => (this.question = undefined));
    }
    return this.permission();
  }

  // The plugin could send the positions itself, but it would store the agent's token and lose positions after a
  // failure.
  async follow({ title, message, distanceFilter }: FollowOptions, listeners: FollowListeners): Promise<void> {
    // Without GPS the plugin fails in a way for which Android ends the app.
    if (isAndroid() && !(await PositionPermission.hasGps()).hasGps) throw new Error('There is no GPS');
    // Android ends an app that begins this just after the agent has left it, unless they allow it always.
    if (isAndroid() && !(await App.getState()).isActive) throw new Error('The app is in the background');
    await BackgroundGeolocation.start(
      { backgroundTitle: title, backgroundMessage: message, distanceFilter, requestPermissions: false },
      (location, error) => {
        if (location) listeners.position(asPosition(location));
        // An iPhone continues after an error without a code.
        else if (error && (error.code || isAndroid())) listeners.failure(error.code ?? error.message);
      },
    );
  }

  stopFollowing(): Promise<void> {
    return BackgroundGeolocation.stop();
  }

  async currentPosition(options: { maximumAge: number; timeout?: number }): Promise<DevicePosition> {
    // Android takes a second question for a refusal of the first one.
    await this.question;
    const request = { enableHighAccuracy: true, timeout: POSITION_TIMEOUT_MS, ...options };
    const { coords, timestamp } = await (isAndroid()
      ? Geolocation.getCurrentPosition(request)
      : watchedPosition(request));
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
  // Looked at first: Android can allow the background together with a rough position only, which is useless here.
  if (location !== 'granted') return location === 'denied' ? 'denied' : 'prompt';
  return backgroundLocation === 'always' || backgroundLocation === 'granted' ? 'always' : 'when-in-use';
}

function asPosition({ latitude, longitude, altitudeAccuracy, time }: Location): DevicePosition {
  return { latitude, longitude, altitudeAccuracy, time: time ?? Date.now() };
}
