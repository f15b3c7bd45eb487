import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

export enum GeolocationPermissionState {
  NO_PERMISSION = 0,
  ONLY_FOREGROUND = 1,
  ALWAYS = 2,
}

/** What the settings show of the tracking. They are there from the first page on, the tracking loads later. */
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
