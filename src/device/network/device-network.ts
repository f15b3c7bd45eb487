import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { isPhoneShell } from '../phone-shell';
import { DeviceNetworkBrowser } from './device-network.browser';
import { DeviceNetworkPhone } from './device-network.phone';

export type ConnectionChange = 'connected' | 'disconnected';

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceNetworkPhone() : new DeviceNetworkBrowser()),
})
export abstract class DeviceNetwork {
  /** "none" when the device is offline. Every other type counts as online. */
  abstract connectionType(): string;
  abstract readonly changes$: Observable<ConnectionChange>;
}
