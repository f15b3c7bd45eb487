import { inject, InjectionToken } from '@angular/core';
import { GeolocationTrackingLoader } from '@app/services/geolocation/geolocation-tracking.loader';

/** The part of the position tracking that a watermark needs. */
export interface PositionSource {
  getCurrentLocation(
    requestPermission: boolean,
    timeoutSec?: number,
  ): Promise<{ coords: { latitude: number; longitude: number } } | null | undefined>;
}

export const PositionSourceToken = new InjectionToken<PositionSource>('PositionSource', {
  providedIn: 'root',
  factory: () => {
    const loader = inject(GeolocationTrackingLoader);
    return {
      getCurrentLocation: async (requestPermission, timeoutSec) =>
        (await loader.load()).getCurrentLocation(requestPermission, timeoutSec),
    };
  },
});
