import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DeviceOrientationPlugin } from './device-orientation.plugin';

@Injectable({ providedIn: 'root', useFactory: () => new DeviceOrientationPlugin() })
export abstract class DeviceOrientation {
  abstract isLandscape(): boolean;
  abstract readonly changes$: Observable<void>;
  /** Keeps the screen upright until `unlock`. Returns false where that isn't possible. */
  abstract lockPortrait(): Promise<boolean>;
  abstract unlock(): Promise<void>;
}
