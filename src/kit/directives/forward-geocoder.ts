import { InjectionToken } from '@angular/core';
import { NativeGeocoder } from '@capgo/nativegeocoder';

interface Position {
  latitude: number;
  longitude: number;
}

/** Finds the position of an address. Rejects when there is none, and in every browser. */
export type ForwardGeocoder = (address: string) => Promise<Position>;

export const ForwardGeocoder = new InjectionToken<ForwardGeocoder>('ForwardGeocoder', {
  providedIn: 'root',
  factory: () => async (addressString) => {
    const { addresses } = await NativeGeocoder.forwardGeocode({ addressString, maxResults: 1 });
    if (!addresses[0]) throw new Error('No such address');
    return addresses[0];
  },
});
