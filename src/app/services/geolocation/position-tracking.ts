import { InjectionToken } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';

/** What the settings need of the service that tells the account where the agent is. */
export interface PositionTracking {
  /** Both tell what they know only when it has been read again. */
  readonly isEnabledGeolocation$: Observable<boolean>;
  readonly isOnlyForegroundPermission$: Observable<boolean>;
  toggleTrackGeolocation(): Promise<{ enabled: boolean } | undefined>;
  requestPermission(): Promise<void>;
}

/** Nobody is followed as long as nothing can do it. */
export const PositionTrackingToken = new InjectionToken<PositionTracking>('PositionTracking', {
  providedIn: 'root',
  factory: () => ({
    isEnabledGeolocation$: NEVER,
    isOnlyForegroundPermission$: NEVER,
    toggleTrackGeolocation: () => Promise.resolve(undefined),
    requestPermission: () => Promise.resolve(),
  }),
});
