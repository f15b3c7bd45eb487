export abstract class DeviceClipboard {
  abstract write(text: string): Promise<void>;
}
