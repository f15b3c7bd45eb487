import type { DevicePreferences } from './device-preferences';

/** Where the plugin's own version for browsers keeps the values, too; it would first have to load. */
const PREFIX = 'CapacitorStorage.';

/** For whoever can't wait for the services. */
export const storedInBrowser = (key: string): string | null => localStorage.getItem(PREFIX + key);

export class DevicePreferencesBrowser implements DevicePreferences {
  get(key: string): Promise<string | null> {
    return Promise.resolve(storedInBrowser(key));
  }

  async set(key: string, value: string): Promise<void> {
    localStorage.setItem(PREFIX + key, value);
    await Promise.resolve();
  }

  remove(key: string): Promise<void> {
    localStorage.removeItem(PREFIX + key);
    return Promise.resolve();
  }
}
