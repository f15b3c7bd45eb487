import { Subject } from 'rxjs';
import type { ConnectionChange, DeviceNetwork } from './device-network';

/** A network with a switch. */
export class DeviceNetworkFake implements DeviceNetwork {
  readonly changes$ = new Subject<ConnectionChange>();
  private isOnline = true;

  connectionType(): string {
    return this.isOnline ? 'wifi' : 'none';
  }

  switch(isOnline: boolean): void {
    this.isOnline = isOnline;
    this.changes$.next(isOnline ? 'connected' : 'disconnected');
  }
}
