import type { DeviceBackgroundTask } from './device-background-task';

/** A browser doesn't stop a page in the background, so there is nothing to ask for. */
export class DeviceBackgroundTaskBrowser implements DeviceBackgroundTask {
  private tasks = 0;

  /** Begins the work only after the id is known, as a phone does. */
  begin(work: () => void): Promise<string> {
    setTimeout(work);
    return Promise.resolve(String(++this.tasks));
  }

  finish(): void {}
}
