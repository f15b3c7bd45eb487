import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { DeviceGeolocation, type DevicePosition } from '@device/geolocation/device-geolocation';
import { type PositionReport, readUnsentReports, storeUnsentReports } from './stored-positions';

/** Enough for a day of driving without a network. Older positions are dropped. */
const MAX_REPORTS = 1000;
const STATUSES_TO_REPEAT = [0, 401, 408, 429];

/** Sends the agent's positions to the account. Without a network it keeps them and sends them later. */
@Injectable({ providedIn: 'root' })
export class PositionReportsService {
  private readonly device = inject(DeviceGeolocation);
  private readonly appConfig = inject(AppConfig);
  private readonly session = inject(SignedInSession);

  private sending?: Promise<void>;

  async report(position: DevicePosition): Promise<void> {
    storeUnsentReports(this.owner, [...this.unsent, asReport(position)].slice(-MAX_REPORTS));
    await this.sendAll();
  }

  async sendAll(): Promise<void> {
    this.sending ??= this.sendInOrder().finally(() => (this.sending = undefined));
    await this.sending;
  }

  private async sendInOrder(): Promise<void> {
    const { ended } = this.session;
    for (let [report] = this.unsent; report; [report] = this.unsent) {
      const status = await this.send(report);
      if (ended.aborted || status >= 500 || STATUSES_TO_REPEAT.includes(status)) return;
      // New positions may have come meanwhile and pushed the oldest out.
      const { received_at } = report;
      storeUnsentReports(
        this.owner,
        this.unsent.filter((unsent) => unsent.received_at !== received_at),
      );
    }
  }

  private send(report: PositionReport): Promise<number> {
    const url = `${this.appConfig.baseApiUrl}users/geolocations`;
    return this.device.post(url, this.appConfig.headersForGeolocationPlugin(), report).catch(() => 0);
  }

  private get unsent(): PositionReport[] {
    return readUnsentReports(this.owner);
  }

  private get owner(): string {
    return `${this.appConfig.domainUrl}${this.appConfig.userId}`;
  }
}

function asReport({ latitude, longitude, altitudeAccuracy, time }: DevicePosition): PositionReport {
  return {
    received_at: new Date(time).toISOString(),
    latitude,
    longitude,
    // Not an error: the account expects the accuracy of the altitude here.
    accuracy: altitudeAccuracy,
    provider: 'gps',
  };
}
