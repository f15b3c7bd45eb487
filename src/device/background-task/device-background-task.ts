import { Injectable } from '@angular/core';
import { BackgroundTask } from '@capawesome/capacitor-background-task';
import { isPhoneShell } from '../phone-shell';
import { DeviceBackgroundTaskBrowser } from './device-background-task.browser';

/** Lets work go on after the app has gone to the background. */
@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceBackgroundTask =>
    isPhoneShell()
      ? {
          begin: (work) => BackgroundTask.beforeExit(work),
          finish: (taskId) => BackgroundTask.finish({ taskId }),
        }
      : new DeviceBackgroundTaskBrowser(),
})
export abstract class DeviceBackgroundTask {
  /** Returns the id of the task. End the task by this id when the work is done. */
  abstract begin(work: () => void): Promise<string>;
  abstract finish(taskId: string): void;
}
