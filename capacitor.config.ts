import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.example.fieldservice',
  appName: 'Field service',
  webDir: 'dist/production',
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
