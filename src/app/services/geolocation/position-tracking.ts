import { inject, InjectionToken } from '@angular/core';
import type { PermissionLevel } from '@device/geolocation/device-geolocation';
import type { Observable } from 'rxjs';
import { GeolocationState } from './geolocation-state';
import { GeolocationTrackingLoader } from './geolocation-tracking.loader';

/** The part of the position tracking that the settings need. */
export interface PositionTracking {
  /** Both values can be out of date: the agent can change the permission in the phone's settings. */
  readonly isEnabledGeolocation$: Observable<boolean>;
  readonly isOnlyForegroundPermission$: Observable<boolean>;
  toggleTrackGeolocation(): Promise<{ enabled: boolean } | undefined>;
  /** To follow an agent the app needs "always", the default. To show the agent's own position it needs less. */
  requestPermission(level?: PermissionLevel): Promise<void>;
}

/** A token, since the settings are there before the tracking has loaded. */
export const PositionTrackingToken = new InjectionToken<PositionTracking>('PositionTracking', {
  providedIn: 'root',
  factory: () => {
    const { isEnabledGeolocation$, isOnlyForegroundPermission$ } = inject(GeolocationState);
    const loader = inject(GeolocationTrackingLoader);
    return {
      isEnabledGeolocation$,
      isOnlyForegroundPermission$,
      toggleTrackGeolocation: async () => (await loader.load()).toggleTrackGeolocation(),
      requestPermission: async (level) => (await loader.load()).requestPermission(level),
    };
  },
});
