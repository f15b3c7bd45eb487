/** Facts about the device, loaded once before the app starts and then answered at once. */
export abstract class DeviceInformation {
  abstract readonly manufacturer: string;
  abstract readonly model: string;
  abstract readonly platform: string;
  abstract readonly version: string;
  abstract readonly uuid: string;
  /** Major version of the web view's engine; nothing when it can't be told. */
  abstract readonly webViewVersion: number | undefined;
  abstract load(): Promise<void>;
}
