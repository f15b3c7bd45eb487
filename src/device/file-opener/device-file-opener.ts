export abstract class DeviceFileOpener {
  /** Hands a file to the app that the device uses for its type; rejects when there is none. */
  abstract open(uri: string, mimeType: string): Promise<void>;
}
