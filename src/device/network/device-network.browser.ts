import { fromEvent, map, merge } from 'rxjs';
import type { ConnectionChange, DeviceNetwork } from './device-network';

/** Tests switch the network off by Playwright's `context.setOffline(true)`. */
export class DeviceNetworkBrowser implements DeviceNetwork {
  readonly changes$ = merge(
    fromEvent(window, 'online').pipe(map((): ConnectionChange => 'connected')),
    fromEvent(window, 'offline').pipe(map((): ConnectionChange => 'disconnected')),
  );

  connectionType(): string {
    return navigator.onLine ? 'unknown' : 'none';
  }
}
