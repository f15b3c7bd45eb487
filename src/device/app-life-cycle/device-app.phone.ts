import { App } from '@capacitor/app';
import { Observable } from 'rxjs';
import type { DeviceApp, DeviceListener } from './device-app';

export class DeviceAppPhone implements DeviceApp {
  readonly backButton$ = new Observable<void>((subscriber) => {
    const handle = App.addListener('backButton', () => subscriber.next());
    return () => void handle.then((listener) => listener.remove());
  });

  async versionNumber(): Promise<string> {
    return (await App.getInfo()).version;
  }

  onActiveChange(listener: (isActive: boolean) => void): Promise<DeviceListener> {
    return App.addListener('appStateChange', ({ isActive }) => listener(isActive));
  }

  onUrlOpen(listener: (url: string) => void): Promise<DeviceListener> {
    return App.addListener('appUrlOpen', ({ url }) => listener(url));
  }

  /**
   * Android itself only sends the app to the background. Ending it would also end uploads and the position tracking.
   */
  exit(): Promise<void> {
    return App.minimizeApp();
  }
}
