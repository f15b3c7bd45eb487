export abstract class DeviceFileChooser {
  /** What the agent picked; an empty list when the choice was cancelled. */
  abstract choose(options: { multiple: boolean; accept?: string }): Promise<File[]>;
}
