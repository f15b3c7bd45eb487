import { Injectable } from '@angular/core';
import { BackgroundTask } from '@capawesome/capacitor-background-task';
import { isPhoneShell } from '../phone-shell';
import { DeviceBackgroundTaskBrowser } from './device-background-task.browser';

/** Lets a piece of work finish after the app has left the foreground. */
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
  /** Returns the task's id; whoever began the task ends it with that id when the work is done. */
  abstract begin(work: () => void): Promise<string>;
  abstract finish(taskId: string): void;
}
