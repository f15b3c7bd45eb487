import type { CapacitorConfig } from '@capacitor/cli';
import { readFileSync } from 'node:fs';
import { dependencies } from './package.json';

/** The iPhone does without these, and Apple may refuse an app for what the last one holds. */
const ANDROID_ONLY = ['@capgo/camera-preview', 'capacitor-native-settings'];
const PLUGINS = Object.keys(dependencies).filter((name) => /^@?cap/.test(name));

const [, oldestWebView] = /^Chrome >= (\d+)$/m.exec(readFileSync('.browserslistrc', 'utf8'))!;

const config: CapacitorConfig = {
  appId: 'com.example.fieldservice',
  appName: 'Field service',
  webDir: 'dist/production',
  server: { errorPath: 'assets/old-web-view.html' },
  android: {
    // Positions stop after five minutes in the background otherwise.
    useLegacyBridge: true,
    minWebViewVersion: Number(oldestWebView),
  },
  ios: { includePlugins: PLUGINS.filter((name) => !ANDROID_ONLY.includes(name)) },
  plugins: {
    // The app has one look, also where the phone has a dark one.
    SystemBars: { style: 'LIGHT' },
    // The first page takes the launch screen away when it is ready. Android fades it out by itself: where the plugin
    // does so, some phones end the app when the agent has left it meanwhile.
    SplashScreen: { launchAutoHide: false, launchFadeOutDuration: 0 },
    CapacitorSQLite: {
      iosDatabaseLocation: 'Library/CapacitorDatabase',
      iosIsEncryption: false,
      androidIsEncryption: false,
    },
    PushNotifications: { presentationOptions: ['alert', 'sound'] },
  },
};

export default config;
