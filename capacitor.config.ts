import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.example.fieldservice',
  appName: 'Field service',
  webDir: 'dist/production',
  // Positions stop after five minutes in the background otherwise.
  android: { useLegacyBridge: true },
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
