/** Lets a piece of work finish after the app has left the foreground. */
export abstract class DeviceBackgroundTask {
  abstract begin(work: () => void): Promise<string>;
  abstract finish(taskId: string): void;
}
