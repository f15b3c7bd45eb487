import { Injectable } from '@angular/core';
import { NativeGeocoder } from '@capgo/nativegeocoder';
import { isPhoneShell } from '../phone-shell';

export interface DevicePosition {
  latitude: number;
  longitude: number;
}

/** Whatever the phone's maps know of a place; any part may be missing or empty. */
export interface DevicePlace {
  thoroughfare?: string;
  subThoroughfare?: string;
  locality?: string;
  subLocality?: string;
  subAdministrativeArea?: string;
  administrativeArea?: string;
  countryName?: string;
}

/** Finds the place of a position. Browsers know none. */
@Injectable({
  providedIn: 'root',
  useFactory: () =>
    isPhoneShell() ? new PhoneReverseGeocoder() : { placeOf: () => Promise.resolve(undefined) },
})
export abstract class DeviceReverseGeocoder {
  abstract placeOf(position: DevicePosition): Promise<DevicePlace | undefined>;
}

class PhoneReverseGeocoder implements DeviceReverseGeocoder {
  async placeOf({ latitude, longitude }: DevicePosition): Promise<DevicePlace | undefined> {
    const { addresses } = await NativeGeocoder.reverseGeocode({
      ...{ latitude, longitude, maxResults: 1 },
      // Names in the phone's language; without it they are English.
      useLocale: true,
    });
    return addresses[0];
  }
}
