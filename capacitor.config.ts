import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.example.fieldservice',
  appName: 'Field service',
  webDir: 'dist/production',
};

export default config;
