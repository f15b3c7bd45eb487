import { inject, InjectionToken } from '@angular/core';
import { GeolocationTrackingLoader } from '@app/services/geolocation/geolocation-tracking.loader';

/** What a watermark needs of the service that follows the phone's position. */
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
