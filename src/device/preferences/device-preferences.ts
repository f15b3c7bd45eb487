import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DevicePreferencesBrowser } from './device-preferences.browser';
import { DevicePreferencesPhone } from './device-preferences.phone';

/** The platform's key-value store for texts. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DevicePreferencesPhone() : new DevicePreferencesBrowser()),
})
export abstract class DevicePreferences {
  abstract get(key: string): Promise<string | null>;
  abstract set(key: string, value: string): Promise<void>;
  abstract remove(key: string): Promise<void>;
}
