import { Preferences } from '@capacitor/preferences';
import type { DevicePreferences } from './device-preferences';

/** In a browser the plugin keeps the values in the local storage. */
export class DevicePreferencesPlugin implements DevicePreferences {
  async get(key: string): Promise<string | null> {
    return (await Preferences.get({ key })).value;
  }

  async set(key: string, value: string): Promise<void> {
    await Preferences.set({ key, value });
  }

  async remove(key: string): Promise<void> {
    await Preferences.remove({ key });
  }
}
