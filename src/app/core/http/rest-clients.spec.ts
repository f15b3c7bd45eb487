import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { DeviceInformation } from '@device/device-information/device-information';
import { DeviceInformationFake } from '@device/device-information/device-information.fake';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { HttpClientService } from '@kit/http/http-client.service';
import type { HttpFailure, RequestContext } from '@kit/http/http-client-result';
import { ErrorTrackerToken, HttpErrorsHandlerToken, NetworkServiceToken } from '@kit/tokens';
import { ErrorsHandler } from './errors-handler';
import { HttpClientInitializer } from './http-client-initializer';
import { HttpServerFake } from './http-server.fake';
import { RequestService } from './request.service';

const server = new HttpServerFake();
const handled: { failure: HttpFailure; context: RequestContext }[] = [];
const told: unknown[] = [];
const preferences = new DevicePreferencesFake();
// A header can't carry the dash.
const device = Object.assign(new DeviceInformationFake(), { model: 'Phone–XL' });
let isOnline = true;
let offlineToasts = 0;

function setUp(): void {
  const errorsHandler = {
    handleErrorResponse: (failure: HttpFailure, context: RequestContext) =>
      void handled.push({ failure, context }),
    showRefusal: (body: unknown) => Promise.resolve(told.push(body)),
  };
  const networkService = {
    hasConnection: () => isOnline,
    showNetworkToast: () => Promise.resolve(offlineToasts++),
    showNetworkAlert: () => Promise.resolve(offlineToasts++),
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: ErrorsHandler, useValue: errorsHandler },
      { provide: HttpErrorsHandlerToken, useValue: errorsHandler },
      { provide: NetworkService, useValue: networkService },
      { provide: NetworkServiceToken, useValue: networkService },
      { provide: ErrorTrackerToken, useValue: {} },
      { provide: DeviceApp, useClass: DeviceAppFake },
      { provide: DeviceInformation, useValue: device },
      { provide: DevicePreferences, useValue: preferences },
    ],
  });
}

async function signIn(user: { id: number; account: string }, token: string): Promise<void> {
  preferences.values.set('ACCESS_TOKEN', token);
  preferences.values.set('CURRENT_USER', JSON.stringify(user));
  preferences.values.set('DOMAIN_URL', server.address);
  TestBed.inject(SignedInSession).renew();
  await TestBed.inject(AppConfig).initialize();
  TestBed.inject(HttpClientInitializer).initializeAuthorized();
}

/** Lets the fake clock run while real answers come in, until the work is done. */
async function runClock<T>(work: Promise<T>): Promise<T> {
  let isDone = false;
  void work.finally(() => (isDone = true));
  while (!isDone) {
    await new Promise((resolve) => setImmediate(resolve));
    vi.advanceTimersByTime(10);
  }
  return work;
}

const secondsBetweenRequests = () =>
  server.requests.slice(1).map(({ at }, index) => Math.round((at - server.requests[index].at) / 1000));

describe('REST clients', () => {
  beforeAll(() => server.start());
  afterAll(() => server.stop());

  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    server.reset();
    handled.length = 0;
    offlineToasts = 0;
    isOnline = true;
    setUp();
    await signIn({ id: 7, account: 'acme' }, '1234');
  });
  afterEach(() => vi.useRealTimers());

  const clients = () =>
    [
      ['older', TestBed.inject(RequestService)],
      ['newer', TestBed.inject(HttpClientService)],
    ] as const;

  it('send the identity, the query notation and the same path', async () => {
    for (const [, client] of clients()) {
      await client.get('issues', { page: 2, filters: { status: ['open', 'delayed'], from: null } });
      const { path, query, headers } = server.requests.pop()!;
      expect(path).toBe('/mobile/issues');
      expect([...query]).toEqual([
        ['page', '2'],
        ['filters[status][]', 'open'],
        ['filters[status][]', 'delayed'],
      ]);
      expect(headers).toMatchObject({
        authorization: 'Bearer 1234',
        accept: 'application/vnd.wexlon.mobile.v1',
        'x-wexlon-appversion': '1.0.0',
        'x-wexlon-deviceinfo': 'Maker Phone?XL (android 16)',
        'x-wexlon-userid': '7',
        'x-wexlon-accountname': new URL(server.address).host,
      });
    }
  });

  it('repeat a GET that reaches no server, each on its own schedule', async () => {
    const [[, older], [, newer]] = clients();
    server.answer('drop', 'drop', 'drop', { status: 200, body: { id: 1 } });
    expect(await runClock(older.get('issues/1'))).toEqual({ id: 1 });
    expect(secondsBetweenRequests()).toEqual([1, 2, 3]);

    server.reset();
    server.answer('drop', 'drop', 'drop', { status: 200, body: { id: 1 } });
    expect(await runClock(newer.get('issues/1'))).toEqual({
      success: true,
      status: 200,
      data: { id: 1 },
      context: { accountName: 'acme', userId: '7' },
      isNewHttpClientService: true,
    });
    expect(secondsBetweenRequests()).toEqual([1, 2, 4]);
    expect(handled).toEqual([]);
  });

  it('tell why the server won’t let something be read', async () => {
    const body = { errors: 'Choose fewer filters' };
    // What was read has errors of its own.
    const record = { ...body, id: 1 };
    for (const [, client] of clients()) {
      told.length = 0;
      server.answer({ status: 422, body }, { status: 422, body: {} }, { status: 200, body: record });
      for (const _ of ['refused', 'refused without a word', 'read']) await client.get('issues');
      expect(told).toEqual([body.errors]);
    }
  });

  it('take no refusal for what was to be read, though it comes with a good status', async () => {
    const [[, older], [, newer]] = clients();
    const body = { errors: { base: ['Not yours'] } };
    told.length = 0;
    server.answer({ status: 200, body }, { status: 200, body });
    expect(await older.get('settings')).toBeUndefined();
    expect(await newer.get('issues/1/services')).toMatchObject({
      success: false,
      data: null,
      errorResponse: body,
    });
    expect(told).toEqual([body.errors, body.errors]);
  });

  it('tell why the server won’t make a change, unless the caller shows that', async () => {
    const refusals: { status: number; body: unknown }[] = [
      { status: 422, body: { errors: 'no' } },
      { status: 200, body: { errors: { title: ['is taken'] } } },
      { status: 200, body: { success: false } },
    ];
    for (const [, client] of clients()) {
      told.length = 0;
      server.answer(...refusals, { status: 200, body: { id: 1, errors: [] } });
      for (const _ of [...refusals, 'agreed']) await client.patch('issues/1/titles', {});
      expect(told).toEqual(['no', { title: ['is taken'] }, {}]);

      server.answer(...refusals);
      for (const _ of refusals) await client.patch('issues/1/titles', {}, { tellsRefusal: false });
      expect(told).toHaveLength(refusals.length);
    }
    const [[, older], [, newer]] = clients();
    server.answer(refusals[0], { status: 404, body: null }, refusals[0]);
    expect(await older.delete('issues/1', { tellsRefusal: false })).toMatchObject({ reasons: 'no' });
    expect(await older.delete('issues/1')).toEqual({ kind: 'missing' });
    await newer.post('issues', {}, { errorHandleCodes: [500] });
    expect(told).toHaveLength(refusals.length);
  });

  it('hand over only status and body of a failure, once', async () => {
    const [[, older], [, newer]] = clients();
    const context = { accountName: 'acme', userId: '7' };
    const answered = { failure: { status: 404, error: { reason: 'gone' } }, context };
    const unanswered = { failure: { status: 0, error: null }, context };

    server.answer({ status: 404, body: { reason: 'gone' } }, 'drop');
    expect(await older.get('issues/1')).toBeUndefined();
    expect(await older.post('issues', {})).toEqual({ kind: 'lost' });
    server.answer({ status: 404, body: { reason: 'gone' } }, 'drop', 'drop', 'drop', 'drop');
    expect(await newer.get('issues/1')).toMatchObject({
      success: false,
      status: 404,
      errorResponse: { reason: 'gone' },
    });
    expect(await runClock(newer.get('issues/1'))).toMatchObject({ success: false, status: 0, data: null });

    const unansweredChange = { ...unanswered, context: { ...context, isChange: true } };
    expect(handled).toEqual([answered, unansweredChange, answered, unanswered]);
    expect(server.requests).toHaveLength(7);
  });

  it('tell when a record may have been made, and take no page for it', async () => {
    const [[, older], [, newer]] = clients();
    server.answer('drop', { status: 200, body: '<html>Welcome to our hotel' });
    const context = { makesNew: true };
    expect(await older.post('issues/1/check_lists/items', {}, { context })).toEqual({ kind: 'lost' });
    expect(await newer.post('issues/1/services', {}, { context })).toEqual({ kind: 'lost' });
    const unanswered = { failure: { status: 0 }, context };
    expect(handled).toMatchObject([unanswered, unanswered]);
  });

  it.each([
    ['all', [422, 500]],
    ['none', []],
    [500, [500]],
    [[422], [422]],
  ] as const)('leave statuses other than %j to the caller', async (errorHandleCodes, statuses) => {
    const [, [, newer]] = clients();
    server.answer({ status: 422, body: {} }, { status: 500, body: {} });
    await newer.post('issues', {}, { errorHandleCodes });
    await newer.post('issues', {}, { errorHandleCodes });
    expect(handled.map(({ failure }) => failure.status)).toEqual(statuses);
  });

  it('take a server that stays silent for one out of reach, and don’t ask it again', async () => {
    const [[, older], [, newer]] = clients();
    const never = new Promise<never>(() => undefined);
    server.answer(never, never, never, never);
    const [read, changed, newerRead, newerChanged] = [
      older.get('issues'),
      older.patch('issues/1', {}),
      newer.get('issues'),
      newer.patch('issues/1', {}),
    ];
    await vi.waitFor(() => expect(server.requests).toHaveLength(4));
    await vi.advanceTimersByTimeAsync(20_000);
    expect([await read, await newerRead]).toEqual([undefined, expect.objectContaining({ status: 0 })]);
    expect(handled.map(({ failure }) => failure)).toEqual(Array(2).fill({ status: 0, error: null }));
    await vi.advanceTimersByTimeAsync(20_000);
    expect([await changed, await newerChanged]).toEqual(Array(2).fill({ kind: 'lost' }));
    expect(server.requests).toHaveLength(4);
  });

  it('send nothing while offline', async () => {
    isOnline = false;
    const [[, older], [, newer]] = clients();
    expect(await older.get('issues')).toBeNull();
    expect(await newer.get('issues')).toMatchObject({ success: false, status: 0, errorResponse: null });
    expect(server.requests).toEqual([]);
    expect(offlineToasts).toBe(2);
    expect(handled).toEqual([]);
  });

  it('drop what belongs to an agent who is no longer signed in', async () => {
    const [[, older], [, newer]] = clients();
    let answerLate!: (answer: { status: number; body: unknown }) => void;
    const late = new Promise<{ status: number; body: unknown }>((resolve) => (answerLate = resolve));
    server.answer(late, late, 'drop', 'drop');
    const pending = [older.get('users/7/'), newer.get('users/7/'), older.get('a'), newer.get('b')];
    await vi.waitFor(() => expect(server.requests).toHaveLength(4));

    await signIn({ id: 8, account: 'acme' }, 'other');
    answerLate({ status: 401, body: {} });
    const [olderAnswer, newerAnswer] = await Promise.all(pending);
    expect(olderAnswer).toBeUndefined();
    expect(newerAnswer).toMatchObject({ success: false, status: 0 });

    await vi.advanceTimersByTimeAsync(10_000);
    await older.get('users/8/');
    expect(server.requests.map(({ headers }) => headers.authorization)).toEqual([
      ...Array<string>(4).fill('Bearer 1234'),
      'Bearer other',
    ]);
    expect(handled).toEqual([]);

    TestBed.inject(SignedInSession).renew();
    expect(await older.get('users/8/')).toBeUndefined();
    expect(await newer.get('users/8/')).toMatchObject({ success: false, status: 0 });
    expect(server.requests).toHaveLength(5);
  });

  it('send files beside the fields of their record', async () => {
    const [[, older]] = clients();
    const file = {
      name: 'a.txt',
      type: 'text/plain',
      size: 2,
      isTooBig: false,
      previewUrl: '',
      fileInstance: null,
    };
    const fileInfo = { ...file, optimizedBlob: new Blob(['hi']) };
    await older.postWithAttachments('equipments/1/attachments', {
      resourceName: 'equipment',
      resource: { tags: ['x'], size: { width: 2 } },
      attachments: [{ fileInfo, description: 'A note', is_public: true }],
    });
    const names = [...server.requests[0].body.matchAll(/ name="([^"]+)"/g)].map(([, name]) => name);
    expect(names).toEqual([
      'equipment[tags][]',
      'equipment[size][width]',
      'equipment[attachments][0][attachment]',
      'equipment[attachments][0][description]',
      'equipment[attachments][0][is_public]',
    ]);
  });
});
