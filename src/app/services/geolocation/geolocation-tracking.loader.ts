import { inject, Injectable, Injector } from '@angular/core';
import { SignedInSession } from '@app/services/sign-in/signed-in-session';
import type { GeolocationTrackingService } from './geolocation-tracking.service';
import { forgetPositions } from './stored-positions';

/** The tracking loads when it is first asked for, so that no page waits for it. */
@Injectable({ providedIn: 'root' })
export class GeolocationTrackingLoader {
  private readonly injector = inject(Injector);
  private readonly session = inject(SignedInSession);

  private loaded?: GeolocationTrackingService;

  async load(): Promise<GeolocationTrackingService> {
    const { GeolocationTrackingService } = await import('./geolocation-tracking.service');
    return (this.loaded ??= this.injector.get(GeolocationTrackingService));
  }

  async initTracking(): Promise<void> {
    const { mark } = this.session;
    const service = await this.load();
    if (this.session.holds(mark)) await service.initTracking();
  }

  /** What has not loaded in this run follows nobody, but an earlier run may have left positions. */
  async logout(): Promise<void> {
    this.loaded?.removeSubscriptions();
    forgetPositions();
    await this.loaded?.stopTracking();
  }
}
