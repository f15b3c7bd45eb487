import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { AsyncActionsDbSource } from '@app/services/offline-actions/store/async-actions.db-source';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { DeviceApp, type DeviceListener } from '@device/app-life-cycle/device-app';

/** Stops the regular reloads while the app is in the background. */
@Injectable({ providedIn: 'root' })
export class BackgroundRelease {
  private readonly deviceApp = inject(DeviceApp);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly permissionsService = inject(PermissionsService);
  private readonly dbService = inject(DbService);
  private readonly asyncActionsDbSource = inject(AsyncActionsDbSource);

  private stateListener?: Promise<DeviceListener>;

  async initialize(): Promise<void> {
    this.stateListener ??= this.deviceApp.onActiveChange((isActive) => {
      if (isActive) this.restore();
      else this.release();
    });
    await this.stateListener;
  }

  async logout(): Promise<void> {
    const listener = this.stateListener;
    this.stateListener = undefined;
    await (await listener)?.remove();
  }

  release(): void {
    // The phone may end the app in the background at any moment.
    void this.dbService.save();
    void this.asyncActionsDbSource.makeUp();
    this.currentUserProvider.removeAutoReloadInterval();
    this.permissionsService.unsubscribe();
  }

  restore(): void {
    this.currentUserProvider.startAutoReload();
    void this.permissionsService.load();
  }
}
