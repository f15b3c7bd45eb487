import { Capacitor } from '@capacitor/core';

/** Whether the app runs as an installed phone app, not in a browser. */
export function isPhoneShell(): boolean {
  return Capacitor.isNativePlatform();
}
