import { type ConnectionStatus, Network } from '@capacitor/network';
import { map, Subject } from 'rxjs';
import type { ConnectionChange, DeviceNetwork } from './device-network';

/** The plugin answers later, the app asks now: the newest word of the plugin is kept. */
export class DeviceNetworkPhone implements DeviceNetwork {
  private type = 'unknown';
  private readonly statuses = new Subject<ConnectionStatus>();

  readonly changes$ = this.statuses.pipe(
    map(({ connected }): ConnectionChange => (connected ? 'connected' : 'disconnected')),
  );

  constructor() {
    const keep = (status: ConnectionStatus) => {
      this.type = status.connectionType;
      this.statuses.next(status);
    };
    void Network.addListener('networkStatusChange', keep);
    void Network.getStatus().then(keep);
  }

  connectionType(): string {
    return this.type;
  }
}
