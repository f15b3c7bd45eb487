export abstract class DeviceShare {
  /** Answers false when the agent closed the sheet or the device can't share. */
  abstract shareText(text: string): Promise<boolean>;
}
