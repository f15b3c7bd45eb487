import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DeviceOrientationPlugin } from './device-orientation.plugin';

@Injectable({ providedIn: 'root', useFactory: () => new DeviceOrientationPlugin() })
export abstract class DeviceOrientation {
  abstract isLandscape(): boolean;
  abstract readonly changes$: Observable<void>;
  /** Until `unlock`, and only where the screen can be held: a desktop's can't. */
  abstract lockPortrait(): Promise<void>;
  abstract unlock(): Promise<void>;
}
