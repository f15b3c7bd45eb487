import { ScreenOrientation } from '@capacitor/screen-orientation';
import { Observable } from 'rxjs';
import { isPhoneShell } from '../phone-shell';
import type { DeviceOrientation } from './device-orientation';

export class DeviceOrientationPlugin implements DeviceOrientation {
  readonly changes$ = new Observable<void>((subscriber) => {
    const handle = ScreenOrientation.addListener('screenOrientationChange', () => subscriber.next());
    return () => void handle.then((listener) => listener.remove());
  });

  isLandscape(): boolean {
    return matchMedia('(orientation: landscape)').matches;
  }

  async lockPortrait(): Promise<boolean> {
    if (isPhoneShell()) await ScreenOrientation.lock({ orientation: 'portrait-primary' });
    return isPhoneShell();
  }

  async unlock(): Promise<void> {
    if (isPhoneShell()) await ScreenOrientation.unlock();
  }
}
