import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import {
  DeviceGeolocation,
  type DevicePosition,
  type FollowOptions,
  type LocationPermission,
  type PermissionLevel,
} from '@device/geolocation/device-geolocation';
import { Subject } from 'rxjs';
import { PositionReportsService } from './position-reports.service';
import type { LocationRecord } from './stored-positions';

export interface TrackingState {
  enabled: boolean;
}

export interface TrackingConfiguration extends FollowOptions {
  authorizationRequest: 'Always' | 'WhenInUse';
  /**
   * Called before the system asks for the position in the background. Returns false when the agent doesn't want that.
   */
  explainBackground: () => Promise<boolean>;
}

/** Follows the phone's position and reports it while the same agent is signed in. */
@Injectable({ providedIn: 'root' })
export class BackgroundGeolocationService {
  private readonly device = inject(DeviceGeolocation);
  private readonly reports = inject(PositionReportsService);
  private readonly session = inject(SignedInSession);

  private configuration?: TrackingConfiguration;
  private enabled = false;
  private starting?: { ended: AbortSignal; state: Promise<TrackingState> };

  readonly locations$ = new Subject<LocationRecord>();
  /** Fires when the phone has ended the tracking, or could not start it after all. */
  readonly ended$ = new Subject<void>();

  get state(): TrackingState {
    return { enabled: this.enabled };
  }

  async ready(configuration: TrackingConfiguration): Promise<TrackingState> {
    this.configuration = configuration;
    void this.reports.sendAll();
    return this.state;
  }

  permission(): Promise<LocationPermission> {
    return this.device.permission();
  }

  isSwitchedOff(): Promise<boolean> {
    return this.device.isSwitchedOff();
  }

  /** The position in the background must be asked for separately, after the other permission. */
  async requestPermission(level: PermissionLevel = 'always'): Promise<LocationPermission> {
    let permission = await this.device.permission();
    if (permission === 'prompt' || permission === 'denied')
      permission = await this.device.requestPermission('when-in-use');
    const mayAskForMore = level === 'always' && this.configuration?.authorizationRequest === 'Always';
    if (!mayAskForMore || permission !== 'when-in-use' || !(await this.configuration!.explainBackground()))
      return permission;
    return this.device.requestPermission('always');
  }

  /** The phone refuses a second start and reports it as the end of the first. */
  start(): Promise<TrackingState> {
    const { ended } = this.session;
    if (this.starting?.ended === ended) return this.starting.state;
    const state = this.startFollowing(ended).finally(() => {
      if (this.starting?.ended === ended) this.starting = undefined;
    });
    this.starting = { ended, state };
    return state;
  }

  async stop(): Promise<TrackingState> {
    this.enabled = false;
    await this.device.stopFollowing();
    return this.state;
  }

  async currentLocation(timeoutSec?: number): Promise<LocationRecord> {
    const timeout = timeoutSec === undefined ? {} : { timeout: timeoutSec * 1000 };
    return asLocation(await this.device.currentPosition({ maximumAge: 60_000, ...timeout }));
  }

  private async startFollowing(ended: AbortSignal): Promise<TrackingState> {
    if (!this.configuration || !this.device.canFollow || this.enabled) return this.state;
    let permission = await this.device.permission();
    if (permission === 'prompt') permission = await this.requestPermission();
    if (permission === 'denied' || permission === 'prompt') throw new Error('The position may not be read');
    if (ended.aborted) return this.state;

    // A reloaded page may have left the tracking running, without anybody who listens.
    await this.device.stopFollowing();
    let hasFailed = false;
    await this.device.follow(this.configuration, {
      position: (position) => {
        if (!ended.aborted) this.take(position);
      },
      failure: (reason) => {
        console.warn('The position is no longer followed:', reason);
        hasFailed = true;
        if (ended.aborted) return;
        this.enabled = false;
        // An iPhone would begin again by itself as soon as it may, and the app would still say that nobody is followed.
        this.device.stopFollowing().catch(() => undefined);
        this.ended$.next();
      },
    });
    // The agent may have signed out meanwhile.
    if (!ended.aborted) this.enabled = !hasFailed;
    else await this.device.stopFollowing();
    return this.state;
  }

  private take(position: DevicePosition): void {
    this.locations$.next(asLocation(position));
    void this.reports.report(position);
  }
}

function asLocation({ latitude, longitude, time }: DevicePosition): LocationRecord {
  return { timestamp: new Date(time).toISOString(), coords: { latitude, longitude } };
}
