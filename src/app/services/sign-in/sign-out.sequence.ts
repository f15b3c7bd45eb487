import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { OpenWindows } from '@app/core/ui/open-windows';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { GeolocationTrackingLoader } from '@app/services/geolocation/geolocation-tracking.loader';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineQueueNotificationsService } from '@app/services/offline-cache/offline-queue-notifications.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { PushLoader } from '@app/services/push/push.loader';
import { DeeplinksService } from '@app/services/start/deeplinks.service';
import { RoutesInitializer } from '@app/services/start/routes-initializer';
import { runSteps, type Step } from '@app/services/start/steps';
import type { Subject } from 'rxjs';
import { BackgroundRelease } from './background-release';

/** The steps of a sign-out. The sign-in page opens even if one of them fails. */
@Injectable({ providedIn: 'root' })
export class SignOutSequence {
  private readonly session = inject(SignedInSession);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly sqlService = inject(SqlService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly websocketService = inject(WebsocketService);
  private readonly visibilityService = inject(VisibilityService);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly offlineQueueNotifications = inject(OfflineQueueNotificationsService);
  private readonly preloadsQueueService = inject(PreloadsQueueService);
  private readonly backgroundRelease = inject(BackgroundRelease);
  private readonly pushLoader = inject(PushLoader);
  private readonly geolocationTracking = inject(GeolocationTrackingLoader);
  private readonly deeplinksService = inject(DeeplinksService);
  private readonly openWindows = inject(OpenWindows);
  private readonly routesInitializer = inject(RoutesInitializer);
  private readonly errorTracker = inject(ErrorTrackerService);

  async run(authorized$: Subject<boolean>, isServerForceLogout: boolean): Promise<void> {
    // Comes first, so that everything that still runs for the agent stops, also their own sign-in.
    this.session.renew();
    await runSteps(this.steps(authorized$, isServerForceLogout), (error, extra) =>
      this.errorTracker.sendError(error, extra),
    );
  }

  private steps(authorized$: Subject<boolean>, isServerForceLogout: boolean): Step[] {
    return [
      { name: 'hide the side menu', run: () => authorized$.next(false) },
      { name: 'stop the offline actions', run: () => this.asyncActionsQueue.logout(isServerForceLogout) },
      { name: 'forget the sign-in', run: () => this.currentUserDbSource.logout() },
      { name: 'stop following the position', run: () => this.geolocationTracking.logout() },
      { name: 'close the database', run: () => this.closeDatabase() },
      { name: 'stop reloading the permissions', run: () => this.permissionsService.unsubscribe() },
      { name: 'stop reloading the user', run: () => this.currentUserProvider.removeAutoReloadInterval() },
      { name: 'stop push messages', run: () => this.pushLoader.logout() },
      { name: 'leave the real-time server', run: () => this.websocketService.disconnect() },
      { name: 'forget the functional blocks', run: () => this.visibilityService.logout() },
      { name: 'stop watching for failed downloads', run: () => this.offlineQueueNotifications.logout() },
      { name: 'stop storing which tickets are kept offline', run: () => this.issuesCacheService.logout() },
      { name: 'stop downloading tickets', run: () => this.preloadsQueueService.logout() },
      {
        name: 'stop following the app state',
        run: () => this.backgroundRelease.logout(),
        inBackground: true,
      },
      { name: 'stop following links', run: () => this.deeplinksService.logout(), inBackground: true },
      { name: 'close the open windows', run: () => this.openWindows.closeAll() },
      { name: 'open the sign-in page', run: () => this.routesInitializer.setLoginPage() },
      { name: 'forget the user', run: () => this.currentUserProvider.clearUser() },
    ];
  }

  private async closeDatabase(): Promise<void> {
    const user = this.currentUserProvider.user;
    if (user) await this.sqlService.closeDbConnection(user.id);
  }
}
