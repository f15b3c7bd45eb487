/** Background position tracking on Android needs the Google services. */
export abstract class DeviceGoogleServices {
  abstract isAvailable(): Promise<{ available: boolean }>;
}
