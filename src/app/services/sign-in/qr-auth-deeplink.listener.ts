import { inject, Injectable } from '@angular/core';
import { DeviceApp, type DeviceListener } from '@device/app-life-cycle/device-app';
import { QrAuthUseCase } from './qr-auth.use-case';

/** Handles sign-in links that are opened while the sign-in page is shown. */
@Injectable({ providedIn: 'root' })
export class QrAuthDeeplinkListener {
  private readonly deviceApp = inject(DeviceApp);
  private readonly qrAuthUseCase = inject(QrAuthUseCase);

  private listener?: Promise<DeviceListener>;

  async start(): Promise<void> {
    this.listener ??= this.deviceApp.onUrlOpen((url) => void this.qrAuthUseCase.execute(url, 'deeplink'));
    await this.listener;
  }

  async stop(): Promise<void> {
    const listener = this.listener;
    this.listener = undefined;
    await (await listener)?.remove();
  }
}
