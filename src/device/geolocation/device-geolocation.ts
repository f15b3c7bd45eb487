import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceGeolocationBrowser } from './device-geolocation.browser';
import { DeviceGeolocationPhone } from './device-geolocation.phone';

/** How far a permission reaches. Only the phone's shell knows "always". */
export type PermissionLevel = 'always' | 'when-in-use';
export type LocationPermission = PermissionLevel | 'denied' | 'prompt';

export interface DevicePosition {
  latitude: number;
  longitude: number;
  /** In metres. */
  altitudeAccuracy: number | null;
  /** Of the fix, in milliseconds. */
  time: number;
}

export interface FollowOptions {
  /** Android shows both as long as the position is followed. */
  title: string;
  message: string;
  /** How far the phone moves before it tells a new position, in metres. */
  distanceFilter: number;
}

export interface FollowListeners {
  position: (position: DevicePosition) => void;
  /** Nothing more comes after it. */
  failure: (reason: string) => void;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceGeolocationPhone() : new DeviceGeolocationBrowser()),
})
export abstract class DeviceGeolocation {
  /** Whether the position can be followed while the app is in the background. */
  abstract readonly canFollow: boolean;
  abstract permission(): Promise<LocationPermission>;
  abstract requestPermission(level: PermissionLevel): Promise<LocationPermission>;
  abstract follow(options: FollowOptions, listeners: FollowListeners): Promise<void>;
  abstract stopFollowing(): Promise<void>;
  abstract currentPosition(options: { maximumAge: number; timeout?: number }): Promise<DevicePosition>;
  /** Opens the system's page of this app. */
  abstract openAppSettings(): Promise<void>;
  /** Sends JSON past the web view, whose requests Android holds up in the background. Returns the status. */
  abstract post(url: string, headers: Record<string, string>, body: object): Promise<number>;
}
