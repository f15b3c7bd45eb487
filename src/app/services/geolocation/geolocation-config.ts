import { inject, Injectable } from '@angular/core';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import {
  BackgroundGeolocationService,
  type TrackingConfiguration,
  type TrackingState,
} from './background-geolocation.service';
import { GeolocationAlertService } from './geolocation-alert.service';
import { GeolocationPermissionsService } from './geolocation-permissions.service';
import { GeolocationPermissionState } from './geolocation-state';

const DISTANCE_FILTER_M = 50;

@Injectable({ providedIn: 'root' })
export class GeolocationConfig {
  private readonly backgroundGeolocation = inject(BackgroundGeolocationService);
  private readonly alertService = inject(GeolocationAlertService);
  private readonly permissionsService = inject(GeolocationPermissionsService);
  private readonly platform = inject(PlatformDefinitionService);

  async configure(asksForAlways = false): Promise<TrackingState> {
    return this.backgroundGeolocation.ready(await this.geolocationTrackingConfig(asksForAlways));
  }

  /** An agent who chose "while using" on iOS is not asked again at every start. */
  async authorizationRequest(asksForAlways = false): Promise<'Always' | 'WhenInUse'> {
    if (asksForAlways || !this.platform.isIos()) return 'Always';
    const state = await this.permissionsService.getPermissionState();
    return state === GeolocationPermissionState.ONLY_FOREGROUND ? 'WhenInUse' : 'Always';
  }

  private async geolocationTrackingConfig(asksForAlways: boolean): Promise<TrackingConfiguration> {
    return {
      ...this.alertService.trackingEnabledNotificationParams(),
      distanceFilter: DISTANCE_FILTER_M,
      authorizationRequest: await this.authorizationRequest(asksForAlways),
      explainBackground: () => this.alertService.explainBackground(),
    };
  }
}
