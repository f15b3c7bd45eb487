import { Preferences } from '@capacitor/preferences';
import type { DevicePreferences } from './device-preferences';

export class DevicePreferencesPhone implements DevicePreferences {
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
