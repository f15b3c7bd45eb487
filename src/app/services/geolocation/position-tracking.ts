import { inject, InjectionToken } from '@angular/core';
import type { PermissionLevel } from '@device/geolocation/device-geolocation';
import type { Observable } from 'rxjs';
import { GeolocationState } from './geolocation-state';
import { GeolocationTrackingLoader } from './geolocation-tracking.loader';

/** What the settings need of the service that tells the account where the agent is. */
export interface PositionTracking {
  /** Both tell what they know only when it has been read again. */
  readonly isEnabledGeolocation$: Observable<boolean>;
  readonly isOnlyForegroundPermission$: Observable<boolean>;
  toggleTrackGeolocation(): Promise<{ enabled: boolean } | undefined>;
  /** Following an agent needs "always", which is the default; showing where they are does not. */
  requestPermission(level?: PermissionLevel): Promise<void>;
}

/** The settings lie in the side menu, which is there before the tracking has loaded. */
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
