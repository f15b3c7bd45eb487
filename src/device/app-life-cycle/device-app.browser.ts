import { NEVER } from 'rxjs';
import type { DeviceApp, DeviceListener } from './device-app';

/** A browser doesn't report opened addresses. Tests do it by an event of this name with the address as its detail. */
const URL_OPEN_EVENT = 'device-url-open';

export class DeviceAppBrowser implements DeviceApp {
  readonly backButton$ = NEVER;

  versionNumber(): Promise<string> {
    return Promise.resolve(window.BUILD_META?.versionName ?? '');
  }

  onActiveChange(listener: (isActive: boolean) => void): Promise<DeviceListener> {
    return listen(document, 'visibilitychange', () => listener(!document.hidden));
  }

  onUrlOpen(listener: (url: string) => void): Promise<DeviceListener> {
    return listen(window, URL_OPEN_EVENT, (event) => listener((event as CustomEvent<string>).detail));
  }

  /** A page can't close its own tab. */
  exit(): Promise<void> {
    return Promise.resolve();
  }
}

function listen(target: EventTarget, type: string, handler: (event: Event) => void): Promise<DeviceListener> {
  target.addEventListener(type, handler);
  const remove = () => Promise.resolve(target.removeEventListener(type, handler));
  return Promise.resolve({ remove });
}
