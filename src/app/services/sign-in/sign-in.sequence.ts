import { inject, Injectable } from '@angular/core';
import { CurrentUserDbSource } from '@app/data/db-sources/current-user.db-source';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import type { LoginResponse } from '@app/data/models/current-user';
import { AppConfig } from '@app/services/configuration/app-config';
import { DbService } from '@app/services/database/db.service';
import { SqlService } from '@app/services/database/sql.service';
import { ErrorTrackerService } from '@app/services/error-tracker/error-tracker.service';
import { HttpClientInitializer } from '@app/services/http/http-client-initializer';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { AccountSettingsInitializer } from '@app/services/start/account-settings-initializer';
import { DeeplinksService } from '@app/services/start/deeplinks.service';
import { RoutesInitializer } from '@app/services/start/routes-initializer';
import { runSteps, type Step } from '@app/services/start/steps';
import { EventsBus } from '@app/services/ui/events-bus';
import { WebsocketService } from '@app/services/websocket/websocket.service';
import type { Subject } from 'rxjs';
import { BackgroundRelease } from './background-release';
import { CurrentUserProvider } from './current-user.provider';
import { SignedInSession } from './signed-in-session';

/** What follows the server's good answer to a password, an e-mail code or a QR code. */
@Injectable({ providedIn: 'root' })
export class SignInSequence {
  private readonly session = inject(SignedInSession);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly appConfig = inject(AppConfig);
  private readonly httpClientInitializer = inject(HttpClientInitializer);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly dbService = inject(DbService);
  private readonly eventsBus = inject(EventsBus);
  private readonly sqlService = inject(SqlService);
  private readonly accountSettingsInitializer = inject(AccountSettingsInitializer);
  private readonly permissionsService = inject(PermissionsService);
  private readonly websocketService = inject(WebsocketService);
  private readonly notificationsDbSource = inject(NotificationsDbSource);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly preloadsQueueService = inject(PreloadsQueueService);
  private readonly routesInitializer = inject(RoutesInitializer);
  private readonly deeplinksService = inject(DeeplinksService);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly backgroundRelease = inject(BackgroundRelease);

  async run(response: LoginResponse, authorized$: Subject<boolean>): Promise<void> {
    this.session.renew();
    await runSteps(this.steps(response, authorized$), (error, extra) =>
      this.errorTracker.sendError(error, extra),
    );
  }

  steps({ id_token, user }: LoginResponse, authorized$: Subject<boolean>): Step[] {
    return [
      {
        name: 'store the access token',
        run: () => this.currentUserDbSource.saveAccessToken(id_token),
        essential: true,
      },
      { name: 'store the user', run: () => this.currentUserDbSource.saveUser(user), essential: true },
      { name: 'load the user', run: () => this.currentUserProvider.initialize(), essential: true },
      { name: 'load the configuration', run: () => this.appConfig.initialize(), essential: true },
      {
        name: 'prepare the server client',
        run: () => this.httpClientInitializer.initializeAuthorized(),
        essential: true,
      },
      { name: 'name the account in reports', run: () => this.errorTracker.configureAccountInfo() },
      { name: 'open the document store', run: () => this.dbService.initDb(user.id) },
      { name: 'announce the document store', run: () => this.eventsBus.publish('db:loaded') },
      { name: 'open the database', run: () => this.sqlService.openDbConnection(user.id), essential: true },
      { name: 'load the account settings', run: () => this.accountSettingsInitializer.initialize() },
      // The next start, maybe without a network, begins with them.
      { name: 'keep the account settings', run: () => this.dbService.save() },
      { name: 'load the permissions', run: () => this.permissionsService.load() },
      { name: 'find the real-time server', run: () => this.websocketService.init() },
      { name: 'trim the notifications', run: () => this.notificationsDbSource.clearOldNotifications() },
      { name: 'read which tickets are kept offline', run: () => this.issuesCacheService.init() },
      { name: 'go on downloading tickets', run: () => this.preloadsQueueService.init() },
      { name: 'show the side menu', run: () => authorized$.next(true) },
      { name: 'open the first page', run: () => this.routesInitializer.setRootPage(), essential: true },
      {
        name: 'follow opened links',
        run: () => this.deeplinksService.subscribeDeeplinks(),
        inBackground: true,
      },
      { name: 'take up the offline actions', run: () => this.asyncActionsQueue.initialize() },
      { name: 'follow the app state', run: () => this.backgroundRelease.initialize(), inBackground: true },
    ];
  }
}
