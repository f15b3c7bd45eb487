import { inject, Injectable } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DeviceNetwork } from '@device/network/device-network';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, distinctUntilChanged, filter, skip } from 'rxjs';

/** Knows whether the device is online, and tells the agent when work goes on without a network. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  private readonly deviceNetwork = inject(DeviceNetwork);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  private readonly connected$ = new BehaviorSubject(this.isDeviceOnline());
  private toastPresent = false;

  readonly isConnected$ = this.connected$.pipe(distinctUntilChanged());
  readonly onConnect$ = this.isConnected$.pipe(filter((isConnected) => isConnected));
  /** Fires when the network returns, not when it is there from the start. */
  readonly onReconnect$ = this.isConnected$.pipe(
    skip(1),
    filter((isConnected) => isConnected),
  );
  readonly onDisconnect$ = this.isConnected$.pipe(filter((isConnected) => !isConnected));

  constructor() {
    this.deviceNetwork.changes$.subscribe((change) => this.connected$.next(change === 'connected'));
  }

  get isConnected(): boolean {
    return this.connected$.value;
  }

  hasConnection(showToast = false): boolean {
    const isOnline = this.isDeviceOnline();
    this.connected$.next(isOnline);
    if (!isOnline && showToast) void this.showNetworkToast();
    return isOnline;
  }

  async showNetworkToast(message: string | null = null): Promise<void> {
    if (this.toastPresent) return;
    // Set before the toast is on the screen, so that five requests at once show one toast.
    this.toastPresent = true;
    try {
      const toast = await this.toastsService.showErrorToast({
        message: message ?? (this.translate.instant('providers.network-service.offline-mode') as string),
      });
      void toast.onDidDismiss().then(() => (this.toastPresent = false));
    } catch (error) {
      this.toastPresent = false;
      throw error;
    }
  }

  async showNetworkAlert(message: string | null = null): Promise<void> {
    void this.showNetworkToast(message);
  }

  private isDeviceOnline(): boolean {
    return this.deviceNetwork.connectionType() !== 'none';
  }
}
