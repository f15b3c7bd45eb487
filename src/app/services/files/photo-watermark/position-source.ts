import { InjectionToken } from '@angular/core';

/** What a watermark needs of the service that follows the phone's position. */
export interface PositionSource {
  getCurrentLocation(
    requestPermission: boolean,
    timeoutSec?: number,
  ): Promise<{ coords: { latitude: number; longitude: number } } | null | undefined>;
}

/** Photos are stamped without a position as long as nothing follows it. */
export const PositionSourceToken = new InjectionToken<PositionSource>('PositionSource', {
  providedIn: 'root',
  factory: () => ({ getCurrentLocation: () => Promise.resolve(undefined) }),
});
