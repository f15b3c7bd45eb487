import type { DevicePreferences } from './device-preferences';

/** The plugin stores its values under the same names, but would have to be loaded first. */
const PREFIX = 'CapacitorStorage.';

/** For code that runs before the services exist. */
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
