import { InjectionToken } from '@angular/core';

export interface MapLinkSettings {
  /** Three digits that the map provider gave the account owner. */
  clientId: string;
  /** RSA key in PKCS#8 form as base64 text; it comes with the build. */
  signingKey: string;
}

/** Map links stay unsigned unless a build brings a key. */
export const MapLinkSettings = new InjectionToken<MapLinkSettings>('MapLinkSettings', {
  providedIn: 'root',
  factory: () => ({ clientId: '', signingKey: '' }),
});
