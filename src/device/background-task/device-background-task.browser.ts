import type { DeviceBackgroundTask } from './device-background-task';

/** A browser lets a page go on in the background anyway. */
export class DeviceBackgroundTaskBrowser implements DeviceBackgroundTask {
  private tasks = 0;

  /** As on a phone, the work begins when its id is known. */
  begin(work: () => void): Promise<string> {
    setTimeout(work);
    return Promise.resolve(String(++this.tasks));
  }

  finish(): void {}
}
