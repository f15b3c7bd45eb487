import { inject, Injectable } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { AuthorizationService } from './authorization.service';
import { LogoutService } from './logout.service';

/**
 * The agent's own wish to leave. It drops whatever still waits to be sent, so it takes place only when the server
 * has agreed; until then nothing is lost.
 */
@Injectable({ providedIn: 'root' })
export class SignOutUseCase {
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly logoutService = inject(LogoutService);
  private readonly deviceInfoService = inject(DeviceInfoService);
  private readonly environment = inject(Environment);
  private readonly notificationsDbSource = inject(NotificationsDbSource);
  private readonly authorizationService = inject(AuthorizationService);
  private readonly loaderProvider = inject(LoaderProvider);

  /** Under the loader nobody can add to a queue that is about to go. */
  async execute(): Promise<void> {
    await this.loaderProvider.during(() => this.signOut(), { holdsApp: true });
  }

  private async signOut(): Promise<void> {
    // An action on its way would meet a token that has just ended.
    this.asyncActionsQueue.pause();
    const answer = await this.logoutService.logout({ device_uuid: this.deviceInfoService.getDeviceUuid() });
    if (!answer?.status && !this.environment.isDevelopment()) return this.asyncActionsQueue.initialize();

    this.notificationsDbSource.clearAllNotifications();
    await this.authorizationService.logout();
  }
}
