import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DeviceOrientationPlugin } from './device-orientation.plugin';

@Injectable({ providedIn: 'root', useFactory: () => new DeviceOrientationPlugin() })
export abstract class DeviceOrientation {
  abstract isLandscape(): boolean;
  abstract readonly changes$: Observable<void>;
  /** Until `unlock`. False where the screen can't be held, as on a desktop. */
  abstract lockPortrait(): Promise<boolean>;
  abstract unlock(): Promise<void>;
}
