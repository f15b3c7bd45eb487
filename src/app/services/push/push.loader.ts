import { inject, Injectable, Injector } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { whenIdle } from '@app/services/start/when-idle';
import { DevicePushNotifications } from '@device/push-notifications/device-push-notifications';
import type { PushService } from './push.service';

/** Loads the push messages after the first page is open, so that no page waits for them. */
@Injectable({ providedIn: 'root' })
export class PushLoader {
  private readonly injector = inject(Injector);
  private readonly session = inject(SignedInSession);
  private readonly device = inject(DevicePushNotifications);

  private loaded?: PushService;

  initPush(): Promise<void> {
    return this.whileSignedIn((service) => service.initPush());
  }

  initPushAfterLogin(): Promise<void> {
    return this.whileSignedIn((service) => service.initPushAfterLogin());
  }

  /**
   * Ends the phone's registration and removes its notifications, which would still show the tickets of the agent who
   * has left.
   */
  async logout(): Promise<void> {
    try {
      await this.loaded?.unsubscribePushCallbacks();
    } finally {
      // An iPhone can't do this before it has registered.
      const emptied = this.device.removeAllDelivered().catch(() => undefined);
      await Promise.all([this.device.unregister(), emptied]);
    }
  }

  private async whileSignedIn(run: (service: PushService) => Promise<void>): Promise<void> {
    const { ended } = this.session;
    await whenIdle();
    const { PushService } = await import('./push.service');
    this.loaded ??= this.injector.get(PushService);
    if (!ended.aborted) await run(this.loaded);
  }
}
