import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { LocalSettingKey, LocalSettingsService } from '@app/core/settings/local-settings.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import type { PermissionLevel } from '@device/geolocation/device-geolocation';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { filter, Subscription } from 'rxjs';
import { BackgroundGeolocationService, type TrackingState } from './background-geolocation.service';
import { GeolocationAlertService } from './geolocation-alert.service';
import { GeolocationConfig } from './geolocation-config';
import { GeolocationPermissionsService } from './geolocation-permissions.service';
import { GeolocationPermissionState, GeolocationState } from './geolocation-state';
import { PositionReportsService } from './position-reports.service';
import type { PositionTracking } from './position-tracking';
import { type LocationRecord, readLastLocation, storeLastLocation } from './stored-positions';

const FRESH_MS = 60_000;

/** Lets dispatchers see agents on the map, when the agent allows it. */
@Injectable({ providedIn: 'root' })
export class GeolocationTrackingService implements PositionTracking {
  private readonly appConfig = inject(AppConfig);
  private readonly networkService = inject(NetworkService);
  private readonly localSettings = inject(LocalSettingsService);
  private readonly session = inject(SignedInSession);
  private readonly deviceApp = inject(DeviceApp);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly backgroundGeolocation = inject(BackgroundGeolocationService);
  private readonly alertService = inject(GeolocationAlertService);
  private readonly config = inject(GeolocationConfig);
  private readonly permissionsService = inject(GeolocationPermissionsService);
  private readonly reports = inject(PositionReportsService);

  readonly state = inject(GeolocationState);
  readonly isEnabledGeolocation$ = this.state.isEnabledGeolocation$.asObservable();
  readonly isOnlyForegroundPermission$ = this.state.isOnlyForegroundPermission$.asObservable();

  private reactions?: Subscription;
  private networkWasDisconnected = false;
  private isInBackground = false;
  private restartsAtReturn = false;

  /** Asks the agent several questions, and they may sign out instead of answering. */
  async initTracking(): Promise<TrackingState | undefined> {
    const { ended } = this.session;
    if (!(await this.appConfig.gmsAnswer)) return undefined;
    await this.alertService.showNotificationAboutGeoDataCollecting();
    if (ended.aborted) return undefined;

    this.registerReactions();
    const state = await this.config.configure().catch((error: unknown) => {
      warn(error);
      void this.backgroundGeolocation.stop().catch(warn);
    });
    if (ended.aborted) return undefined;
    if (!state?.enabled && this.isWanted) await this.startOrGiveUp();
    return !ended.aborted ? this.actualizeGeolocationState() : undefined;
  }

  async startTracking(): Promise<TrackingState> {
    const isOnlyForeground = this.state.permissionState === GeolocationPermissionState.ONLY_FOREGROUND;
    // Here too, since the agent may be quicker than the start of the app.
    await this.config.configure(isOnlyForeground).catch(warn);
    if (!this.platform.isIos() && !isOnlyForeground) {
      await this.requestPermission();
      // The start would ask again at once, and Android takes a second refusal as final.
      if (!this.mayTrack) return this.backgroundGeolocation.state;
    }
    try {
      if (this.platform.isIos() && isOnlyForeground) await this.backgroundGeolocation.requestPermission();
      return await this.backgroundGeolocation.start();
    } catch (error) {
      warn(error);
      const state = await this.actualizeGeolocationState();
      // An iPhone asks for the permission only once, and the agent's tap would seem to do nothing from then on.
      if (this.platform.isIos() && !this.mayTrack) void this.alertService.showNoPermissionsAlert();
      return state;
    }
  }

  async stopTracking(): Promise<TrackingState | undefined> {
    if (!this.appConfig.gmsAvailable) return undefined;
    await this.backgroundGeolocation.stop().catch(warn);
    return this.actualizeGeolocationState();
  }

  async toggleTrackGeolocation(): Promise<TrackingState | undefined> {
    const { ended } = this.session;
    const isSwitchedOn = !this.state.isEnabled;
    const state = await (isSwitchedOn ? this.startTracking() : this.stopTracking());
    const isEnabled = state?.enabled === true;
    // While the phone tells no app its position, the tracking waits for it.
    const isWanted = isEnabled || (isSwitchedOn && (await this.backgroundGeolocation.isSwitchedOff()));
    if (ended.aborted) return undefined;
    this.state.isEnabled = isEnabled;
    this.localSettings.changeSetting(LocalSettingKey.TRACK_GEOLOCATION, isWanted);
    return state;
  }

  async getCurrentLocation(
    requestPermission: boolean,
    timeoutSec?: number,
  ): Promise<LocationRecord | undefined> {
    const last = readLastLocation();
    if (last && Date.now() - Date.parse(last.timestamp) <= FRESH_MS) return last;

    if (requestPermission) void this.requestPermission('when-in-use').catch(warn);
    else if (this.state.permissionState === GeolocationPermissionState.NO_PERMISSION) {
      void this.alertService.showNoPermissionsAlert();
      return undefined;
    }
    return this.backgroundGeolocation.currentLocation(timeoutSec).catch(() => undefined);
  }

  async requestPermission(level: PermissionLevel = 'always'): Promise<void> {
    if (!this.platform.isIos()) await this.permissionsService.requestPermission(level);
    await this.actualizeGeolocationState();
  }

  async actualizeGeolocationState(): Promise<TrackingState> {
    const permissionState = await this.permissionsService.getPermissionState();
    const { state } = this.backgroundGeolocation;
    this.state.refresh(state.enabled, permissionState);
    return state;
  }

  removeSubscriptions(): void {
    this.reactions?.unsubscribe();
    this.reactions = undefined;
    this.networkWasDisconnected = false;
    this.restartsAtReturn = false;
  }

  private get isWanted(): boolean {
    return this.localSettings.settings.trackGeolocation === true;
  }

  private get mayTrack(): boolean {
    return this.state.permissionState !== GeolocationPermissionState.NO_PERMISSION;
  }

  /** Who switches off the position of the whole phone for a while has not refused it to the app. */
  private async isRefused(): Promise<boolean> {
    return !this.mayTrack && !(await this.backgroundGeolocation.isSwitchedOff());
  }

  /**
   * After a refusal the agent is not asked again at every start. Other failures are tried again when the app comes back
   * to the foreground.
   */
  private async startOrGiveUp(): Promise<void> {
    const { ended } = this.session;
    try {
      await this.backgroundGeolocation.start();
    } catch (error) {
      warn(error);
      await this.actualizeGeolocationState();
      if (!(await this.isRefused()) || ended.aborted) return;
      await this.alertService.showNoPermissionsAlert();
      if (ended.aborted) return;
      this.localSettings.changeSetting(LocalSettingKey.TRACK_GEOLOCATION, false);
    }
  }

  private registerReactions(): void {
    this.removeSubscriptions();
    const resumes = this.deviceApp.onActiveChange((isActive) => {
      this.isInBackground = !isActive;
      if (isActive) void this.resume().catch(warn);
    });
    this.reactions = new Subscription(() => void resumes.then((listener) => listener.remove()));
    this.reactions.add(
      this.backgroundGeolocation.locations$
        .pipe(filter(() => !this.platform.isIos()))
        .subscribe(storeLastLocation),
    );
    this.reactions.add(this.backgroundGeolocation.ended$.subscribe(() => void this.showEnd().catch(warn)));
    this.reactions.add(
      this.networkService.onDisconnect$.subscribe(() => (this.networkWasDisconnected = true)),
    );
    this.reactions.add(this.networkService.onConnect$.subscribe(() => void this.restartAfterReconnect()));
  }

  private async showEnd(): Promise<void> {
    const { ended } = this.session;
    await this.actualizeGeolocationState();
    if ((await this.isRefused()) && !ended.aborted)
      this.localSettings.changeSetting(LocalSettingKey.TRACK_GEOLOCATION, false);
  }

  private async resume(): Promise<void> {
    const { enabled } = await this.actualizeGeolocationState();
    const isInterrupted = !enabled && this.isWanted && this.mayTrack;
    if (!isInterrupted && !this.restartsAtReturn) return;
    await this.restart();
    await this.actualizeGeolocationState();
  }

  private async restartAfterReconnect(): Promise<void> {
    if (!this.networkWasDisconnected || !this.isWanted || !this.mayTrack) return;
    this.networkWasDisconnected = false;
    // Stopped in the background, the tracking can't start there again.
    this.restartsAtReturn = this.isInBackground;
    await (this.restartsAtReturn ? this.reports.sendAll() : this.restart());
  }

  private async restart(): Promise<void> {
    this.restartsAtReturn = false;
    try {
      if (this.backgroundGeolocation.state.enabled) await this.backgroundGeolocation.stop();
      // The agent may have signed out while the tracking was stopping.
      if (this.reactions) await this.backgroundGeolocation.start();
    } catch (error) {
      warn(error);
    }
  }
}

function warn(error: unknown): void {
  console.warn('Geolocation:', error instanceof Error ? error.message : error);
}
