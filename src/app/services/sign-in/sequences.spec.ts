import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppConfig } from '@app/core/configuration/app-config';
import { DbService } from '@app/core/database/db.service';
import { SqlService } from '@app/core/database/sql.service';
import { StoreNames } from '@app/core/database/store-names';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { HttpClientInitializer } from '@app/core/http/http-client-initializer';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { RememberMeService } from '@app/core/session/remember-me.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { UserService } from '@app/core/settings/user.service';
import { OpenWindows } from '@app/core/ui/open-windows';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import type { CurrentUser } from '@app/models/current-user';
import { GeolocationTrackingLoader } from '@app/services/geolocation/geolocation-tracking.loader';
import { AsyncActionsDataMigration } from '@app/services/legacy-data/async-actions-data.migration';
import { AsyncActionsFilesFromCacheMigration } from '@app/services/legacy-data/async-actions-files-from-cache.migration';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineQueueNotificationsService } from '@app/services/offline-cache/offline-queue-notifications.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { PushLoader } from '@app/services/push/push.loader';
import { AccountSettingsInitializer } from '@app/services/start/account-settings-initializer';
import { DeeplinksService } from '@app/services/start/deeplinks.service';
import { RoutesInitializer } from '@app/services/start/routes-initializer';
import { StepError } from '@app/services/start/steps';
import { AuthorizationService } from './authorization.service';
import { BackgroundRelease } from './background-release';
import type { SignIn } from './sign-in.type';

const user = { id: 7, account: 'acme' } as CurrentUser;
const signIn: SignIn = { domainUrl: 'https://acme.test/', answer: { id_token: 'secret', user } };

/** Whom the sequences call, and what their methods are called in the log. */
const SERVICES: [Type<unknown>, string][] = [
  [CurrentUserDbSource, 'stored sign-in'],
  [CurrentUserProvider, 'user'],
  [AppConfig, 'configuration'],
  [HttpClientInitializer, 'client'],
  [ErrorTrackerService, 'reports'],
  [DbService, 'documents'],
  [SqlService, 'tables'],
  [StoreNames, 'stores'],
  [UserService, 'server'],
  [AccountSettingsInitializer, 'settings'],
  [PermissionsService, 'permissions'],
  [VisibilityService, 'blocks'],
  [WebsocketService, 'real time'],
  [NotificationsDbSource, 'notifications'],
  [IssuesCacheService, 'kept tickets'],
  [PreloadsQueueService, 'downloads'],
  [OfflineQueueNotificationsService, 'download notices'],
  [AsyncActionsDataMigration, 'earlier actions'],
  [AsyncActionsFilesFromCacheMigration, 'earlier files'],
  [RoutesInitializer, 'routes'],
  [OpenWindows, 'windows'],
  [RememberMeService, 'login fields'],
  [DeeplinksService, 'links'],
  [AsyncActionsQueue, 'actions'],
  [BackgroundRelease, 'app state'],
  [GeolocationTrackingLoader, 'position'],
  [PushLoader, 'push'],
];

describe('AuthorizationService', () => {
  let service: AuthorizationService;
  /** Each call at its start; a call that the next one did not wait for ends in dots. */
  let log: string[];
  let failing: string[];
  /** Calls that wait for a server that doesn't answer. */
  let unanswered: string[];
  let reports: unknown[];
  let signedIn: CurrentUser | undefined;

  const call = (name: string): unknown => {
    if (name === 'user initialize') signedIn = user;
    if (name === 'user clearUser') signedIn = undefined;
    log.push(`${name}…`);
    const at = log.length - 1;
    if (failing.includes(name)) return Promise.reject(new Error(name));
    if (unanswered.includes(name)) return new Promise(() => undefined);
    return new Promise<void>((resolve) => setTimeout(resolve)).then(() => {
      if (log.length === at + 1) log[at] = name;
    });
  };

  const recorder = (name: string) =>
    new Proxy<Record<string, unknown>>(
      {},
      {
        get: (_, method: string) =>
          method === 'user'
            ? signedIn
            : (...values: unknown[]) => call([name, method, ...values.map(textOf)].join(' ')),
      },
    );
  const textOf = (value: unknown) => {
    if (typeof value === 'function') return 'with a question';
    return typeof value === 'string' ? value : JSON.stringify(value);
  };

  beforeEach(() => {
    log = [];
    failing = [];
    unanswered = [];
    reports = [];
    signedIn = undefined;
    const errorTracker = {
      configureAccountInfo: () => call('reports configureAccountInfo'),
      sendError: (_: unknown, { step }: { step: string }) => reports.push(step),
    };
    TestBed.configureTestingModule({
      providers: [
        ...SERVICES.map(([provide, name]) => ({ provide, useValue: recorder(name) })),
        { provide: ErrorTrackerService, useValue: errorTracker },
      ],
    });
    service = TestBed.inject(AuthorizationService);
    service.authorized$.subscribe((isAuthorized) => log.push(isAuthorized ? 'MENU' : 'NO MENU'));
    log = [];
  });

  // What still goes on in the background would write into the next test's log.
  afterEach(() => TestBed.inject(SignedInSession).renew());

  it('brings an agent up after a sign-in', async () => {
    const { ended } = TestBed.inject(SignedInSession);
    await service.login(signIn);
    expect(ended.aborted).toBe(true);
    expect(log).toEqual([
      'windows closeAll…',
      'login fields clear',
      'stored sign-in saveSignIn {"domainUrl":"https://acme.test/","token":"secret","user":{"id":7,"account":"acme"}}',
      'user initialize',
      'configuration initialize',
      'client initializeAuthorized',
      'reports configureAccountInfo',
      'stores find with a question',
      'documents initDb 7',
      'tables openDbConnection 7',
      'settings initialize',
      'documents save',
      'permissions load',
      'real time init',
      'notifications clearOldNotifications',
      'kept tickets init',
      'downloads init',
      'download notices init',
      'MENU',
      'routes setRootPage',
      'links subscribeDeeplinks…',
      'actions initialize',
      'app state initialize…',
      'push initPushAfterLogin…',
    ]);
  });

  it('brings the last agent up after a restart, without waiting for the network', async () => {
    await service.resume();
    expect(log).toEqual([
      'user initialize',
      'configuration initialize',
      'client initializeAuthorized',
      'reports configureAccountInfo',
      'permissions load…',
      'stores find with a question',
      'documents initDb 7',
      'tables openDbConnection 7',
      'settings initializeFromCache',
      'kept tickets init',
      'downloads init',
      'download notices init',
      'earlier actions migrate',
      'earlier files migrate',
      'MENU',
      'routes setRootPage',
      'actions initialize',
      'real time init',
      'notifications clearOldNotifications',
      'app state initialize',
      'links subscribeDeeplinks…',
      'push initPush…',
    ]);
  });

  const SIGN_OUT = [
    'NO MENU',
    'actions logout true',
    'stored sign-in logout',
    'position logout',
    'tables closeDbConnection 7',
    'permissions unsubscribe',
    'user removeAutoReloadInterval',
    'push logout',
    'real time disconnect',
    'blocks logout',
    'download notices logout',
    'kept tickets logout',
    'downloads logout',
    'app state logout…',
    'links logout…',
    'windows closeAll',
    'routes setLoginPage',
    'user clearUser',
  ];

  it('takes an agent down, who is known until the sign-in page is open', async () => {
    signedIn = user;
    const { ended } = TestBed.inject(SignedInSession);
    await service.logout({ isServerForceLogout: true });
    expect(log).toEqual(SIGN_OUT);
    expect(ended.aborted).toBe(true);
  });

  it('ends the session that there is before the next one begins, and keeps what waits to be sent', async () => {
    signedIn = user;
    await service.login(signIn);
    expect(log.slice(0, SIGN_OUT.length)).toEqual(SIGN_OUT);
    expect(log.slice(SIGN_OUT.length)).toContain('user initialize');
  });

  it('reaches the sign-in page whatever fails on the way', async () => {
    signedIn = user;
    failing = SIGN_OUT.map((name) => name.replace('…', ''));
    await service.logout({ isServerForceLogout: true });
    expect(log.map((name) => name.replace('…', ''))).toEqual(['NO MENU', ...failing.slice(1)]);
    expect(reports).toHaveLength(SIGN_OUT.length - 1);
  });

  it('ends a start that is still under way', async () => {
    await Promise.all([service.resume(), service.logout()]);
    expect(log[0]).toBe('user initialize…');
    expect(log.join()).not.toContain('routes setRootPage');
    expect(log.at(-1)).toBe('user clearUser');
  });

  it('lets an agent work without what an engine failed to bring up', async () => {
    failing = ['documents initDb 7', 'permissions load', 'actions initialize'];
    await service.login(signIn);
    expect(reports).toEqual([
      'open the document store',
      'load the permissions',
      'take up the offline actions',
    ]);
    expect(log).toContain('routes setRootPage');
  });

  it('holds nobody for long while the server is silent', async () => {
    unanswered = ['settings initialize', 'settings initializeFromCache', 'permissions load'];
    await import('./sequences');
    vi.useFakeTimers();
    try {
      for (const start of [() => service.login(signIn), () => service.resume()]) {
        log = [];
        void start();
        await vi.advanceTimersByTimeAsync(11_000);
        expect(log).toContain('routes setRootPage');
      }
    } finally {
      vi.useRealTimers();
    }
  });

  it('ends before the first page when the tables can’t be opened', async () => {
    failing = ['tables openDbConnection 7'];
    for (const start of [() => service.login(signIn), () => service.resume()]) {
      log = [];
      await expect(start()).rejects.toThrow(StepError);
      expect(log.at(-1)).toBe('tables openDbConnection 7…');
    }
    expect(service.authorized$.value).toBe(false);
  });
});
