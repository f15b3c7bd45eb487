import { Injectable } from '@angular/core';
import { readStoredRecord } from './stored-json';

export interface LocalSettings {
  /** Pictures are made smaller before they go up. */
  imagesOptimization: boolean;
  iosNotificationSound: boolean;
  trackGeolocation: boolean;
  /** Camera pictures get a stamp. */
  photoWatermark: boolean;
}

export const LocalSettingKey = {
  IMAGES_OPTIMIZATION: 'imagesOptimization',
  IOS_NOTIFICATION_SOUND: 'iosNotificationSound',
  TRACK_GEOLOCATION: 'trackGeolocation',
  PHOTO_WATERMARK: 'photoWatermark',
} as const;

const STORAGE_KEY = 'localSettings';
const DEFAULT_SETTINGS: LocalSettings = {
  imagesOptimization: true,
  iosNotificationSound: true,
  trackGeolocation: true,
  photoWatermark: false,
};

/** Switches of this device, whoever is signed in. */
@Injectable({ providedIn: 'root' })
export class LocalSettingsService {
  settings: Partial<LocalSettings> = readStoredRecord<LocalSettings>(STORAGE_KEY) ?? DEFAULT_SETTINGS;

  changeSetting(key: keyof LocalSettings, value: boolean): void {
    if (!(key in DEFAULT_SETTINGS)) return;
    this.settings = { ...this.settings, [key]: value };
    localStorage.setItem(STORAGE_KEY, JSON.stringify(this.settings));
  }
}
