import type { CapacitorConfig } from '@capacitor/cli';
import { dependencies } from './package.json';

/** The iPhone does without these, and Apple may refuse an app for what the last one holds. */
const ANDROID_ONLY = [
  '@capgo/camera-preview',
  '@capawesome/capacitor-file-picker',
  'capacitor-native-settings',
];
const PLUGINS = Object.keys(dependencies).filter((name) => /^@?cap/.test(name));

const config: CapacitorConfig = {
  appId: 'com.example.fieldservice',
  appName: 'Field service',
  webDir: 'dist/production',
  // Positions stop after five minutes in the background otherwise.
  android: { useLegacyBridge: true },
  ios: { includePlugins: PLUGINS.filter((name) => !ANDROID_ONLY.includes(name)) },
  plugins: {
    // The first page takes the launch screen away when it is ready.
    SplashScreen: { launchAutoHide: false, launchFadeOutDuration: 200 },
    CapacitorSQLite: {
      iosDatabaseLocation: 'Library/CapacitorDatabase',
      iosIsEncryption: false,
      androidIsEncryption: false,
    },
    PushNotifications: { presentationOptions: ['alert', 'sound'] },
  },
};

export default config;
