import { Injectable } from '@angular/core';
import { NativeGeocoder } from '@capgo/nativegeocoder';
import { isPhoneShell } from '../phone-shell';

export interface DevicePosition {
  latitude: number;
  longitude: number;
}

/** What the phone's maps know of a place. Any field may be missing or empty. */
export interface DevicePlace {
  thoroughfare?: string;
  subThoroughfare?: string;
  locality?: string;
  subLocality?: string;
  subAdministrativeArea?: string;
  administrativeArea?: string;
  countryName?: string;
}

/** Finds the address of a position. Browsers can't do that. */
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
      // Without it the names are English.
      useLocale: true,
    });
    return addresses[0];
  }
}
