import { Capacitor } from '@capacitor/core';

/** True inside the phone's app shell; false in a desktop or mobile browser. */
export function isPhoneShell(): boolean {
  return Capacitor.isNativePlatform();
}
