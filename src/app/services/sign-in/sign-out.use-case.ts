import { inject, Injectable } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { TranslateService } from '@ngx-translate/core';
import { AuthorizationService } from './authorization.service';
import { type LogoutResult, LogoutService } from './logout.service';

/**
 * Signs the agent out at their own wish. Unsent actions are deleted, so this waits until the server has agreed. If the
 * server is gone the agent can leave all the same, and unsent actions stay.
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
  private readonly alertService = inject(AlertService);
  private readonly translate = inject(TranslateService);

  /**
   * Runs under the overlay, so that nobody adds to the queue meanwhile.
   * @param keepsUnsent when the agent was not asked whether unsent actions may be deleted. They wait for the next
   * sign-in.
   */
  async execute({ keepsUnsent = false } = {}): Promise<void> {
    const result = await this.loaderProvider.during(() => this.signOut(keepsUnsent), { holdsApp: true });
    if (result !== 'unconfirmed' || !(await this.wantsToLeave())) return;
    await this.loaderProvider.during(() => this.leave(true), { holdsApp: true });
  }

  private async signOut(keepsUnsent: boolean): Promise<LogoutResult> {
    // An action that is sent now would fail, since the token has just ended.
    this.asyncActionsQueue.pause();
    const answer = await this.logoutService.logout({ device_uuid: this.deviceInfoService.getDeviceUuid() });
    const result = this.environment.isDevelopment() ? 'accepted' : answer;
    if (result === 'accepted') {
      this.notificationsDbSource.clearAllNotifications();
      await this.leave(keepsUnsent);
    } else await this.asyncActionsQueue.initialize();
    return result;
  }

  private wantsToLeave(): Promise<boolean> {
    const text = (key: string) => this.translate.instant(key) as string;
    const question = 'components.sidebar-menu.logout-unconfirmed';
    return this.alertService.asks(
      text(`${question}.header`),
      text(`${question}.message`),
      text('pages.async-actions.logout-warning.quit'),
    );
  }

  private leave(keepsUnsent: boolean): Promise<void> {
    return this.authorizationService.logout({ isServerForceLogout: keepsUnsent });
  }
}
