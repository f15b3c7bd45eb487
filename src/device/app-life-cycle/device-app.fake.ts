import { Subject } from 'rxjs';
import type { DeviceApp, DeviceListener } from './device-app';

/** An app whose life a test leads. */
export class DeviceAppFake implements DeviceApp {
  readonly backButton$ = new Subject<void>();
  readonly active$ = new Subject<boolean>();
  readonly openedUrls$ = new Subject<string>();
  hasExited = false;

  versionNumber(): Promise<string> {
    return Promise.resolve('1.0.0');
  }

  onActiveChange(listener: (isActive: boolean) => void): Promise<DeviceListener> {
    return listen(this.active$, listener);
  }

  onUrlOpen(listener: (url: string) => void): Promise<DeviceListener> {
    return listen(this.openedUrls$, listener);
  }

  exit(): Promise<void> {
    this.hasExited = true;
    return Promise.resolve();
  }
}

function listen<T>(events$: Subject<T>, listener: (value: T) => void): Promise<DeviceListener> {
  const subscription = events$.subscribe(listener);
  return Promise.resolve({ remove: () => Promise.resolve(subscription.unsubscribe()) });
}
