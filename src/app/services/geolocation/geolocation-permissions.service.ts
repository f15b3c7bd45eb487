import { inject, Injectable } from '@angular/core';
import type { LocationPermission, PermissionLevel } from '@device/geolocation/device-geolocation';
import { BackgroundGeolocationService } from './background-geolocation.service';
import { GeolocationAlertService } from './geolocation-alert.service';
import { GeolocationPermissionState } from './geolocation-state';

const STATES: Partial<Record<LocationPermission, GeolocationPermissionState>> = {
  always: GeolocationPermissionState.ALWAYS,
  'when-in-use': GeolocationPermissionState.ONLY_FOREGROUND,
};

@Injectable({ providedIn: 'root' })
export class GeolocationPermissionsService {
  private readonly backgroundGeolocation = inject(BackgroundGeolocationService);
  private readonly alertService = inject(GeolocationAlertService);

  async requestPermission(level: PermissionLevel): Promise<LocationPermission> {
    const permission = await this.backgroundGeolocation
      .requestPermission(level)
      .catch(() => 'denied' as const);
    // Each photo and each map asks for the position in use, and would repeat the alert.
    const isKnown = level === 'when-in-use' && this.alertService.hasToldOfRefusal;
    if (permission === 'denied' && !isKnown) await this.alertService.showNoPermissionsAlert();
    return permission;
  }

  async getPermissionState(): Promise<GeolocationPermissionState> {
    return STATES[await this.backgroundGeolocation.permission()] ?? GeolocationPermissionState.NO_PERMISSION;
  }
}
