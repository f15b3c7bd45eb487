import { inject, Injectable, Injector } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { whenIdle } from '@app/services/start/when-idle';
import { DeviceGeolocation } from '@device/geolocation/device-geolocation';
import type { GeolocationTrackingService } from './geolocation-tracking.service';
import { forgetPositions } from './stored-positions';

/** Loads the tracking when it is first needed, so that no page waits for it. */
@Injectable({ providedIn: 'root' })
export class GeolocationTrackingLoader {
  private readonly injector = inject(Injector);
  private readonly session = inject(SignedInSession);
  private readonly device = inject(DeviceGeolocation);

  private loaded?: GeolocationTrackingService;

  async load(): Promise<GeolocationTrackingService> {
    const { GeolocationTrackingService } = await import('./geolocation-tracking.service');
    return (this.loaded ??= this.injector.get(GeolocationTrackingService));
  }

  async initTracking(): Promise<void> {
    const { ended } = this.session;
    await whenIdle();
    const service = await this.load();
    if (!ended.aborted) await service.initTracking();
  }

  /**
   * Works even if the tracking has not loaded: an earlier run may have left positions, and the phone may still be
   * following the agent.
   */
  async logout(): Promise<void> {
    this.loaded?.removeSubscriptions();
    forgetPositions();
    if (this.loaded) await this.loaded.stopTracking();
    else await this.device.stopFollowing();
  }
}
