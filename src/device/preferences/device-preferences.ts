import { Injectable } from '@angular/core';
import { DevicePreferencesPlugin } from './device-preferences.plugin';

/** The platform's key-value store. Values are texts. */
@Injectable({ providedIn: 'root', useFactory: () => new DevicePreferencesPlugin() })
export abstract class DevicePreferences {
  abstract get(key: string): Promise<string | null>;
  abstract set(key: string, value: string): Promise<void>;
  abstract remove(key: string): Promise<void>;
}
