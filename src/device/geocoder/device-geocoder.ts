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

/** Finds the address of a position and the position of an address. Browsers can't do that. */
@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceGeocoder =>
    isPhoneShell()
      ? new PhoneGeocoder()
      : { placeOf: async () => undefined, positionOf: async () => undefined },
})
export abstract class DeviceGeocoder {
  abstract placeOf(position: DevicePosition): Promise<DevicePlace | undefined>;
  abstract positionOf(address: string): Promise<DevicePosition | undefined>;
}

class PhoneGeocoder implements DeviceGeocoder {
  async placeOf({ latitude, longitude }: DevicePosition): Promise<DevicePlace | undefined> {
    const { addresses } = await NativeGeocoder.reverseGeocode({
      ...{ latitude, longitude, maxResults: 1 },
      // Without it the names are English.
      useLocale: true,
    });
    return addresses[0];
  }

  async positionOf(addressString: string): Promise<DevicePosition | undefined> {
    const { addresses } = await NativeGeocoder.forwardGeocode({ addressString, maxResults: 1 });
    return addresses[0];
  }
}
