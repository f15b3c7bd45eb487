import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { UserService } from '@app/core/settings/user.service';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { UpdateHandler } from '@app/services/updates/update-handler';
import { EventModel } from '@app/services/notifications/event.model';
import { EventsStateService } from '@app/services/notifications/events-state.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { DevicePushNotifications } from '@device/push-notifications/device-push-notifications';
import { DevicePushNotificationsFake } from '@device/push-notifications/device-push-notifications.fake';
import { NavController } from '@ionic/angular/nav-controller';
import type { Outcome } from '@kit/http/outcome';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, Subject } from 'rxjs';
import { PushLoader } from './push.loader';
import { PushService } from './push.service';

const PARAMS = { content_type: 'issue', issue_id: '42', event_id: '5', event_type: 'comment_mention' };
const message = (params: unknown = PARAMS, data: object = {}) => ({
  title: 'Ticket 42',
  body: 'A comment',
  data: { notId: 1, created_at: '1700000000', params, ...data },
});
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('PushService', () => {
  let device: DevicePushNotificationsFake;
  let app: DeviceAppFake;
  let service: PushService;
  let isOnline: boolean;
  let onConnect$: Subject<void>;
  let needsUpdate: boolean;
  /** What the server says to a token; nothing when the request has failed. */
  let outcome: Outcome;
  let sent: string[];
  let opened: string[];
  let stored: { notId: number; title: string }[];

  const receive = (...values: Parameters<typeof message>) =>
    device.listeners.forEach(({ received }) => received(message(...values)));
  const act = async (actionId: string, ...values: Parameters<typeof message>) => {
    // Of a notification that Android has shown itself, only the data arrive.
    const { title, body, data } = message(...values);
    const shown = { data: { title, message: body, ...data } };
    device.listeners.forEach(({ actionPerformed }) => actionPerformed(actionId, shown));
    await settled();
  };

  beforeEach(() => {
    vi.stubGlobal('requestIdleCallback', (run: () => void) => run());
    device = new DevicePushNotificationsFake();
    app = new DeviceAppFake();
    onConnect$ = new Subject();
    [isOnline, needsUpdate, sent, opened, stored] = [true, false, [], [], []];
    outcome = { kind: 'done', answer: null };
    const log = (name: string) => async (value?: unknown) => {
      sent.push(`${name} ${String(value)}`.trim());
      return outcome;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: DevicePushNotifications, useValue: device },
        { provide: DeviceApp, useValue: app },
        { provide: DeviceInfoService, useValue: { getDeviceUuid: () => 'device' } },
        { provide: PlatformDefinitionService, useValue: { isIos: () => false } },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
        { provide: NetworkService, useValue: { onConnect$, hasConnection: () => isOnline } },
        { provide: CurrentUserProvider, useValue: { user: { id: 70, sequential_id: 7 } } },
        {
          provide: UserService,
          useValue: { setPushInfo: log('token'), resetNotificationsCount: log('reset') },
        },
        { provide: EventModel, useValue: { readEvent: log('read') } },
        { provide: EventsStateService, useValue: { reloadEventsCounts: async () => sent.push('counts') } },
        {
          provide: NotificationsDbSource,
          useValue: { saveNotification: (record: (typeof stored)[0]) => stored.push(record) },
        },
        { provide: UpdateHandler, useValue: { hasCachedHardUpdate: async () => needsUpdate } },
        { provide: NavController, useValue: { setDirection: () => undefined } },
        {
          provide: Router,
          useValue: { events: EMPTY, navigate: async (path: unknown[]) => opened.push(path.join('/')) },
        },
      ],
    });
    service = TestBed.inject(PushService);
  });

  it('creates the channels at a sign-in, and never changes the one that agents set up', async () => {
    await service.initPushAfterLogin();
    await service.initPushAfterLogin();
    expect(device.channels.map(({ id }) => id)).toEqual(['default', 'push', 'default']);
  });

  it('has one set of listeners however often it starts, and none after a sign-out', async () => {
    const push = TestBed.inject(PushLoader);
    await push.initPush();
    await push.initPush();
    expect(sent).toEqual(['token 7', 'token 7']);
    app.active$.next(true);
    expect(sent.slice(2)).toEqual(['reset 7']);

    device.delivered = 2;
    TestBed.inject(SignedInSession).renew();
    await push.logout();
    app.active$.next(true);
    expect([device.listeners.size, device.isRegistered, device.delivered, sent.length]).toEqual([
      0,
      false,
      0,
      3,
    ]);
  });

  it('listens once after an impatient double tap on a setting of push messages', async () => {
    await Promise.all([service.initPush(), service.initPush()]);
    expect(device.listeners.size).toBe(1);
  });

  it('registers nobody who signs out while the channels are being created', async () => {
    const start = service.initPushAfterLogin();
    TestBed.inject(SignedInSession).renew();
    await start;
    expect(device.isRegistered).toBe(false);
  });

  it('opens what was tapped to start the app, but not what was tapped before a sign-in', async () => {
    device.tapped.push(message());
    device.delivered = 1;
    await service.initPushAfterLogin();
    await settled();
    expect([stored, opened, device.delivered]).toEqual([[], [], 0]);

    device.tapped.push(message());
    await service.initPush();
    await settled();
    expect([stored.length, opened.at(-1)]).toEqual([1, '/issues/42/history-events']);
  });

  it('sends a token again until the server has heard of it', async () => {
    isOnline = false;
    await service.initPush();
    expect(sent).toEqual([]);
    isOnline = true;
    outcome = { kind: 'failed', status: 500 };
    onConnect$.next();
    await settled();
    outcome = { kind: 'done', answer: null };
    app.active$.next(true);
    await settled();
    onConnect$.next();
    expect(sent.filter((request) => request.startsWith('token'))).toEqual(['token 7', 'token 7']);
  });

  it('stores a message, opens nothing by itself, and empties the tray once the agent has seen it', async () => {
    await service.initPush();
    sent = [];
    device.delivered = 2;
    vi.useFakeTimers();
    receive(JSON.stringify({ ...PARAMS, title: 'Own title' }));
    await vi.advanceTimersByTimeAsync(1000);
    expect([device.delivered, sent]).toEqual([2, ['counts']]);
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect(sent).toEqual(['counts', 'reset 7']);
    expect(stored).toMatchObject([{ notId: 1, title: 'Own title', created: 1700000000, issue_id: '42' }]);
    expect([device.delivered, opened]).toEqual([0, []]);
  });

  it.each([
    ['unreadable parameters', '{', {}],
    ['no ticket', { content_type: 'issue' }, {}],
    ['no time', PARAMS, { created_at: '0' }],
    ['no number', PARAMS, { notId: undefined }],
  ])('ignores a message with %s', async (_, params, data) => {
    await service.initPush();
    await act('tap', params, data);
    expect([stored, opened]).toEqual([[], []]);
  });

  it.each([
    ['a comment', PARAMS, ['/issues', '/issues/42', '/issues/42/history-events'], ['read 5']],
    ['a new status', { ...PARAMS, event_type: 'change_status' }, ['/issues', '/issues/42'], ['read 5']],
    [
      'an event without a number',
      { ...PARAMS, event_type: '', event_id: '../1' },
      ['/issues', '/issues/42'],
      [],
    ],
    ['a ticket that is a path', { ...PARAMS, issue_id: '1/../../login' }, [], ['read 5']],
  ])('opens %s at a tap', async (_, params, pages, reads) => {
    await service.initPush();
    sent = [];
    await act('tap', params);
    expect([opened, sent.filter((request) => request.startsWith('read'))]).toEqual([pages, reads]);
  });

  it('opens nothing at another action, nor while the app must be updated', async () => {
    await service.initPush();
    await act('dismiss');
    needsUpdate = true;
    await act('tap');
    expect(opened).toEqual([]);
  });
});
