import { type ConnectionStatus, Network } from '@capacitor/network';
import { map, Subject } from 'rxjs';
import type { ConnectionChange, DeviceNetwork } from './device-network';

/**
 * The plugin answers later, the app asks now: the newest word of the plugin is kept. Its `connected` is false on Android
 * wherever Google can't be reached, so only the type tells.
 */
export class DeviceNetworkPhone implements DeviceNetwork {
  private type = 'unknown';
  private readonly statuses = new Subject<ConnectionStatus>();

  readonly changes$ = this.statuses.pipe(
    map(({ connectionType }): ConnectionChange => (connectionType === 'none' ? 'disconnected' : 'connected')),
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
