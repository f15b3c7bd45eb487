import { Capacitor } from '@capacitor/core';

/** Lets a test run as an installed app, until it restores its mocks. */
export function actAsPhoneShell(): void {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
}
