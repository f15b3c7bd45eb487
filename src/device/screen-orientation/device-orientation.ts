import type { Observable } from 'rxjs';

export abstract class DeviceOrientation {
  abstract isLandscape(): boolean;
  abstract readonly changes$: Observable<void>;
}
