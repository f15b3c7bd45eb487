import type { DevicePlace } from '@device/geocoder/device-geocoder';

/** Street, town and district, or only the country. */
export function addressOfPlace(place: DevicePlace): string | undefined {
  const street = joined([place.thoroughfare, place.subThoroughfare], ' ');
  const locality = place.locality || place.subLocality;
  const district = place.subAdministrativeArea || place.administrativeArea;
  return joined([street, locality, district], ', ') || place.countryName || undefined;
}

export function joined(parts: (string | undefined)[], separator: string): string {
  return parts.filter(Boolean).join(separator);
}
