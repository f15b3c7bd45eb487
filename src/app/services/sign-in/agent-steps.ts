import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { DbService } from '@app/core/database/db.service';
import { SqlService } from '@app/core/database/sql.service';
import { StoreNames } from '@app/core/database/store-names';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { HttpClientInitializer } from '@app/core/http/http-client-initializer';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { UserService } from '@app/core/settings/user.service';
import { CapturesService } from '@app/services/files/captures.service';
import { GeolocationTrackingLoader } from '@app/services/geolocation/geolocation-tracking.loader';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineQueueNotificationsService } from '@app/services/offline-cache/offline-queue-notifications.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { PushLoader } from '@app/services/push/push.loader';
import { RoutesInitializer } from '@app/services/start/routes-initializer';
import { runSteps, type Step } from '@app/services/start/steps';
import { delay } from '@kit/services/delay';
import type { Subject } from 'rxjs';

const LONGEST_WAIT_MS = 5000;

/** For an answer of the server that the app can do without, and takes over whenever it comes. */
export const forAWhile = (work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work, delay(LONGEST_WAIT_MS)]);

/** The steps that a sign-in and every later start have in common. */
@Injectable({ providedIn: 'root' })
export class AgentSteps {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly appConfig = inject(AppConfig);
  private readonly httpClientInitializer = inject(HttpClientInitializer);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly dbService = inject(DbService);
  private readonly storeNames = inject(StoreNames);
  private readonly userService = inject(UserService);
  private readonly capturesService = inject(CapturesService);
  private readonly sqlService = inject(SqlService);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly preloadsQueueService = inject(PreloadsQueueService);
  private readonly offlineQueueNotifications = inject(OfflineQueueNotificationsService);
  private readonly routesInitializer = inject(RoutesInitializer);
  private readonly session = inject(SignedInSession);
  private readonly pushLoader = inject(PushLoader);
  private readonly geolocationTracking = inject(GeolocationTrackingLoader);

  readonly identity: readonly Step[] = [
    { name: 'load the user', run: () => this.currentUserProvider.initialize(), essential: true },
    { name: 'load the configuration', run: () => this.appConfig.initialize(), essential: true },
    {
      name: 'prepare the server client',
      run: () => this.httpClientInitializer.initializeAuthorized(),
      essential: true,
    },
    { name: 'name the account in reports', run: () => this.errorTracker.configureAccountInfo() },
  ];

  readonly stores: readonly Step[] = [
    {
      name: 'find what is kept for the agent',
      run: () => this.storeNames.find(() => this.parkedDomain()),
      essential: true,
    },
    {
      name: 'discard captures that no form sent',
      run: () => this.capturesService.discardAll(),
      inBackground: true,
    },
    { name: 'open the document store', run: () => this.dbService.initDb(this.userId) },
    { name: 'open the database', run: () => this.sqlService.openDbConnection(this.userId), essential: true },
  ];

  readonly keptTickets: readonly Step[] = [
    { name: 'read which tickets are kept offline', run: () => this.issuesCacheService.init() },
    { name: 'go on downloading tickets', run: () => this.preloadsQueueService.init() },
    { name: 'watch for failed downloads', run: () => this.offlineQueueNotifications.init() },
  ];

  firstPage(authorized$: Subject<boolean>): readonly Step[] {
    return [
      { name: 'show the side menu', run: () => authorized$.next(true) },
      { name: 'open the first page', run: () => this.routesInitializer.setRootPage(), essential: true },
    ];
  }

  /** Each may ask the agent for a permission, so they run one after another. No other step waits for them. */
  phoneServices(isSignIn: boolean): Step {
    const steps: Step[] = [
      {
        name: 'register for push messages',
        run: () => (isSignIn ? this.pushLoader.initPushAfterLogin() : this.pushLoader.initPush()),
      },
      { name: 'follow the position', run: () => this.geolocationTracking.initTracking() },
    ];
    return { name: 'join the phone services', run: () => this.run(steps), inBackground: true };
  }

  /** Ends early when the agent is signed out meanwhile. */
  async run(steps: readonly Step[]): Promise<void> {
    const { ended } = this.session;
    await runSteps(steps, (error, extra) => this.errorTracker.sendError(error, extra), ended);
  }

  private async parkedDomain(): Promise<string | undefined> {
    return (await this.userService.getAccountSettings())?.parked_domain;
  }

  private get userId(): number {
    return this.currentUserProvider.user!.id;
  }
}
