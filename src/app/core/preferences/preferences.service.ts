import { inject, Injectable } from '@angular/core';
import { DevicePreferences } from '@device/preferences/device-preferences';

/** The platform's key-value store, in which texts stand as they are and everything else as JSON. */
@Injectable({ providedIn: 'root' })
export class PreferencesService {
  private readonly devicePreferences = inject(DevicePreferences);

  /** Parses whatever looks like JSON, so a stored "123" comes back as a number. */
  async get<T>(key: string): Promise<T | null> {
    const text = await this.getText(key);
    if (text === null) return null;
    try {
      return JSON.parse(text) as T;
    } catch {
      return text as T;
    }
  }

  /** The stored text itself: a token of digits stays a text. */
  async getText(key: string): Promise<string | null> {
    return (await this.devicePreferences.get(key)) || null;
  }

  async set(key: string, value: unknown): Promise<void> {
    await this.devicePreferences.set(key, typeof value === 'string' ? value : JSON.stringify(value));
  }

  async remove(key: string): Promise<void> {
    await this.devicePreferences.remove(key);
  }
}
