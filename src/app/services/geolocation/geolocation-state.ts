import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

export enum GeolocationPermissionState {
  NO_PERMISSION = 0,
  ONLY_FOREGROUND = 1,
  ALWAYS = 2,
}

/** The state of the tracking that the settings show. The settings are there before the tracking has loaded. */
@Injectable({ providedIn: 'root' })
export class GeolocationState {
  isEnabled = false;
  permissionState = GeolocationPermissionState.NO_PERMISSION;

  readonly isEnabledGeolocation$ = new Subject<boolean>();
  readonly isOnlyForegroundPermission$ = new Subject<boolean>();

  refresh(isEnabled: boolean, permissionState: GeolocationPermissionState): void {
    this.isEnabled = isEnabled;
    this.permissionState = permissionState;
    this.isEnabledGeolocation$.next(isEnabled);
    this.isOnlyForegroundPermission$.next(permissionState === GeolocationPermissionState.ONLY_FOREGROUND);
  }
}
