import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceGeolocationBrowser } from './device-geolocation.browser';
import { DeviceGeolocationPhone } from './device-geolocation.phone';

/** When the position may be read. Browsers don't have "always". */
export type PermissionLevel = 'always' | 'when-in-use';
export type LocationPermission = PermissionLevel | 'denied' | 'prompt';

export interface DevicePosition {
  latitude: number;
  longitude: number;
  /** In metres. */
  altitudeAccuracy: number | null;
  /** When the position was measured, in epoch milliseconds. */
  time: number;
}

export interface FollowOptions {
  /** Android shows title and message while the position is followed. */
  title: string;
  message: string;
  /** The distance in metres after which a new position is reported. */
  distanceFilter: number;
}

export interface FollowListeners {
  position: (position: DevicePosition) => void;
  /** Called when the tracking has ended. */
  failure: (reason: string) => void;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceGeolocationPhone() : new DeviceGeolocationBrowser()),
})
export abstract class DeviceGeolocation {
  /** Whether the position can be followed in the background. */
  abstract readonly canFollow: boolean;
  abstract permission(): Promise<LocationPermission>;
  /** Whether the phone tells no app its position. An iPhone then says "denied", whatever the agent has allowed. */
  abstract isSwitchedOff(): Promise<boolean>;
  abstract requestPermission(level: PermissionLevel): Promise<LocationPermission>;
  abstract follow(options: FollowOptions, listeners: FollowListeners): Promise<void>;
  abstract stopFollowing(): Promise<void>;
  abstract currentPosition(options: { maximumAge: number; timeout?: number }): Promise<DevicePosition>;
  /** Opens the settings of this app in the system. */
  abstract openAppSettings(): Promise<void>;
  /** Sends JSON without the web view, whose requests Android delays in the background. Returns the status. */
  abstract post(url: string, headers: Record<string, string>, body: object): Promise<number>;
}
