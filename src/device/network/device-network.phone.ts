import { type ConnectionStatus, Network } from '@capacitor/network';
import { map, Subject } from 'rxjs';
import type { ConnectionChange, DeviceNetwork } from './device-network';

/** After waking up, an Android phone has no network for a moment and doesn't report when it returns. */
const ASK_AGAIN_MS = 3000;

/**
 * Keeps the plugin's last answer, since the app needs it at once. Only the type counts: on Android `connected` is false
 * wherever Google can't be reached.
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
