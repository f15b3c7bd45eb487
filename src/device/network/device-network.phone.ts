import { type ConnectionStatus, Network } from '@capacitor/network';
import { map, Subject } from 'rxjs';
import type { ConnectionChange, DeviceNetwork } from './device-network';

/** Android keeps the network from a phone that has just woken up, and does not tell when it gives it back. */
const ASK_AGAIN_MS = 3000;

/**
 * The plugin answers later, the app asks now: the newest word of the plugin is kept. Its `connected` is false on Android
 * wherever Google can't be reached, so only the type tells.
 */
export class DeviceNetworkPhone implements DeviceNetwork {
  private type = 'unknown';
  private timer?: ReturnType<typeof setTimeout>;
  private readonly statuses = new Subject<ConnectionStatus>();

  readonly changes$ = this.statuses.pipe(
    map(({ connectionType }): ConnectionChange => (connectionType === 'none' ? 'disconnected' : 'connected')),
  );

  constructor() {
    const ask = () => void Network.getStatus().then(keep);
    const keep = (status: ConnectionStatus) => {
      this.type = status.connectionType;
      this.statuses.next(status);
      clearTimeout(this.timer);
      if (this.type === 'none') this.timer = setTimeout(ask, ASK_AGAIN_MS);
    };
    void Network.addListener('networkStatusChange', keep);
    ask();
  }

  connectionType(): string {
    return this.type;
  }
}
