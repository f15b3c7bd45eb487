import { InjectionToken } from '@angular/core';

export interface MapLinkSettings {
  /** Three digits from the map provider. */
  clientId: string;
  /** An RSA key in PKCS#8 form as base64. It is set when the app is built. */
  signingKey: string;
}

/** Without a key map links are not signed. */
export const MapLinkSettings = new InjectionToken<MapLinkSettings>('MapLinkSettings', {
  providedIn: 'root',
  factory: () => ({ clientId: '', signingKey: '' }),
});
