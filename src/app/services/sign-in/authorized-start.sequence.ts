import { inject, Injectable } from '@angular/core';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { AppConfig } from '@app/services/configuration/app-config';
import { DbService } from '@app/services/database/db.service';
import { SqlService } from '@app/services/database/sql.service';
import { ErrorTrackerService } from '@app/services/error-tracker/error-tracker.service';
import { HttpClientInitializer } from '@app/services/http/http-client-initializer';
import { AsyncActionsDataMigration } from '@app/services/legacy-data/async-actions-data.migration';
import { AsyncActionsFilesFromCacheMigration } from '@app/services/legacy-data/async-actions-files-from-cache.migration';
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

/** Brings up the agent who was signed in when the app was last closed, with or without a network. */
@Injectable({ providedIn: 'root' })
export class AuthorizedStartSequence {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly appConfig = inject(AppConfig);
  private readonly httpClientInitializer = inject(HttpClientInitializer);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly dbService = inject(DbService);
  private readonly eventsBus = inject(EventsBus);
  private readonly sqlService = inject(SqlService);
  private readonly accountSettingsInitializer = inject(AccountSettingsInitializer);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly preloadsQueueService = inject(PreloadsQueueService);
  private readonly routesInitializer = inject(RoutesInitializer);
  private readonly asyncActionsDataMigration = inject(AsyncActionsDataMigration);
  private readonly asyncActionsFilesMigration = inject(AsyncActionsFilesFromCacheMigration);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly websocketService = inject(WebsocketService);
  private readonly notificationsDbSource = inject(NotificationsDbSource);
  private readonly backgroundRelease = inject(BackgroundRelease);
  private readonly deeplinksService = inject(DeeplinksService);

  async run(authorized$: Subject<boolean>): Promise<void> {
    await runSteps(this.steps(authorized$), (error, extra) => this.errorTracker.sendError(error, extra));
  }

  steps(authorized$: Subject<boolean>): Step[] {
    return [
      { name: 'load the user', run: () => this.currentUserProvider.initialize(), essential: true },
      { name: 'load the configuration', run: () => this.appConfig.initialize(), essential: true },
      {
        name: 'prepare the server client',
        run: () => this.httpClientInitializer.initializeAuthorized(),
        essential: true,
      },
      { name: 'name the account in reports', run: () => this.errorTracker.configureAccountInfo() },
      { name: 'load the permissions', run: () => this.permissionsService.load(), inBackground: true },
      { name: 'open the document store', run: () => this.dbService.initDb(this.userId) },
      { name: 'announce the document store', run: () => this.eventsBus.publish('db:loaded') },
      {
        name: 'open the database',
        run: () => this.sqlService.openDbConnection(this.userId),
        essential: true,
      },
      { name: 'read the account settings', run: () => this.accountSettingsInitializer.initializeFromCache() },
      { name: 'read which tickets are kept offline', run: () => this.issuesCacheService.init() },
      { name: 'go on downloading tickets', run: () => this.preloadsQueueService.init() },
      { name: 'take over earlier actions', run: () => this.asyncActionsDataMigration.migrate() },
      { name: 'take over their files', run: () => this.asyncActionsFilesMigration.migrate() },
      { name: 'show the side menu', run: () => authorized$.next(true) },
      { name: 'open the first page', run: () => this.routesInitializer.setRootPage(), essential: true },
      { name: 'take up the offline actions', run: () => this.asyncActionsQueue.initialize() },
      { name: 'find the real-time server', run: () => this.websocketService.init() },
      { name: 'trim the notifications', run: () => this.notificationsDbSource.clearOldNotifications() },
      { name: 'follow the app state', run: () => this.backgroundRelease.initialize() },
      {
        name: 'follow opened links',
        run: () => this.deeplinksService.subscribeDeeplinks(),
        inBackground: true,
      },
    ];
  }

  private get userId(): number {
    return this.currentUserProvider.user!.id;
  }
}
