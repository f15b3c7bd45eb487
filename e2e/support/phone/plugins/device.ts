import type { Plugin, RunningApp } from '../plugin';
import type { System } from '../system';

const PHONES: Record<System, object> = {
  ios: {
    name: 'iPhone',
    model: 'iPhone14,5',
    operatingSystem: 'ios',
    osVersion: '18.2',
    iOSVersion: 180200,
    platform: 'ios',
    manufacturer: 'Apple',
    webViewVersion: '18.2',
  },
  android: {
    name: 'Pixel 8',
    model: 'Pixel 8',
    operatingSystem: 'android',
    osVersion: '15',
    androidSDKVersion: 35,
    platform: 'android',
    manufacturer: 'Google',
    webViewVersion: '131.0.6778.200',
  },
};

export const device = ({ phone }: RunningApp): Plugin => ({
  getInfo: () => ({ ...PHONES[phone.system], memUsed: 90_000_000, isVirtual: false }),
  getId: () => ({
    identifier: phone.system === 'ios' ? '5C1E8B0A-0C0B-4B8E-9D57-6E1F0A7C2D11' : '9774d56d682e549c',
  }),
  getLanguageCode: () => ({ value: 'ru' }),
  getLanguageTag: () => ({ value: 'ru-RU' }),
});
