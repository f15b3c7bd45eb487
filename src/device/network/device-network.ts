import type { Observable } from 'rxjs';

export type ConnectionChange = 'connected' | 'disconnected';

export abstract class DeviceNetwork {
  /** Answers at once; "none" means offline, every other type counts as online. */
  abstract connectionType(): string;
  abstract readonly changes$: Observable<ConnectionChange>;
}
