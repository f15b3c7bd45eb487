import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { AUTHORIZATION_SERVICE_TOKEN, CURRENT_USER_PROVIDER_TOKEN } from '@app/core/session/sign-in.tokens';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { EventsBus } from '@app/core/ui/events-bus';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { AlertController } from '@ionic/angular/alert-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import type { RequestContext } from '@kit/http/http-client-result';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, of, Subject } from 'rxjs';
import { ErrorsHandler } from './errors-handler';

describe('ErrorsHandler', () => {
  let alerts: OverlayControllerFake;
  let toasts: OverlayControllerFake;
  let modals: OverlayControllerFake;
  let handler: ErrorsHandler;
  let user: { id: number; account: string } | undefined;
  const reports: unknown[] = [];
  const translate = {
    instant: (key: string) => key.split('.').at(-1),
    get: (): Observable<string> => of(''),
  };
  const logout = vi.fn(() => Promise.resolve());
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  const handle = async (
    status: number,
    error: unknown = null,
    context: RequestContext = { userId: '7', accountName: 'acme' },
  ) => {
    handler.handleErrorResponse({ status, error }, context);
    await settled();
  };

  beforeEach(() => {
    alerts = new OverlayControllerFake();
    toasts = new OverlayControllerFake();
    modals = new OverlayControllerFake();
    user = { id: 7, account: 'acme' };
    reports.length = 0;
    logout.mockClear();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertController, useValue: alerts },
        { provide: ToastController, useValue: toasts },
        { provide: ModalController, useValue: modals },
        { provide: TranslateService, useValue: translate },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: ErrorTrackerService, useValue: { sendError: (error: unknown) => reports.push(error) } },
        { provide: AUTHORIZATION_SERVICE_TOKEN, useValue: { logout } },
        { provide: CURRENT_USER_PROVIDER_TOKEN, useFactory: () => ({ user }) },
      ],
    });
    handler = TestBed.inject(ErrorsHandler);
  });

  it.each([
    [
      402,
      { heading: 'Unpaid', message: '<b>Pay</b> <img src=x onerror=alert(1)>' },
      'Unpaid',
      '<b>Pay</b> <img src="x">',
    ],
    [403, null, 'access-denied', 'access-denied-message'],
    [404, null, 'not-found', 'not-found-message'],
    [415, { messageType: 'alert', header: 'Closed', message: 'Come later' }, 'Closed', 'Come later'],
  ])('answers %i with an alert', async (status, body, header, message) => {
    await handle(status, body);
    await vi.waitFor(() => expect(alerts.open).toHaveLength(1));
    expect(alerts.open.map(({ options }) => options)).toMatchObject([{ header, message }]);
    expect(toasts.created).toEqual([]);
  });

  it.each([
    [0, 1, []],
    [409, 1, []],
    [415, 0, []],
    [422, 0, []],
    [500, 1, ['Internal Server Error']],
    [502, 1, ['Server is not available']],
    [503, 1, []],
  ])('answers %i with %i toasts and the reports %j', async (status, toastsCount, expectedReports) => {
    await handle(status);
    expect(toasts.open).toHaveLength(toastsCount);
    expect(reports).toEqual(expectedReports);
    expect(alerts.created).toEqual([]);
  });

  it.each([0, 504])('sends nobody to repeat what %i left open', async (status) => {
    const reload = vi.fn();
    TestBed.inject(EventsBus).subscribe('unanswered:change', reload);
    await handle(status, null, { isChange: true, makesNew: true });
    expect(alerts.open.map(({ options }) => options)).toMatchObject([
      { header: 'no-answer', message: 'may-be-saved' },
    ]);
    expect([toasts.created, reload.mock.calls.length]).toEqual([[], 1]);
    await handle(status, null, { isChange: true });
    await handle(status);
    await handle(500, null, { isChange: true });
    expect(reload).toHaveBeenCalledTimes(2);
  });

  it.each([
    [{ title: ['is too long', 'has <b onclick=x>'] }, 'is too long, has &lt;b onclick=x&gt;'],
    [{}, 'error'],
  ])('tells why a change was refused: %j', async (body, message) => {
    await handler.showRefusal(body);
    expect(toasts.open.map(({ options }) => options)).toMatchObject([{ message }]);
  });

  it.each([
    ['the signed-in user', { userId: '7', accountName: 'other' }, 1],
    ['another user of the account', { userId: '9', accountName: 'acme' }, 1],
    ['somebody else', { userId: '9', accountName: 'other' }, 0],
  ])('signs out once the alert of a 401 for %s is closed', async (_, context, logouts) => {
    await handle(401, null, context);
    expect(logout).not.toHaveBeenCalled();
    await alerts.open[0].tap('ok');
    await settled();
    expect(logout.mock.calls).toEqual(Array(logouts).fill([{ isServerForceLogout: true }]));
  });

  it('signs nobody out when another agent has signed in, or nobody is signed in, before the alert is closed', async () => {
    await handle(401);
    TestBed.inject(SignedInSession).renew();
    await alerts.open[0].tap('ok');
    await settled();

    user = undefined;
    await handle(401, null, { userId: '', accountName: '' });
    await alerts.open[0].tap('ok');
    await settled();
    expect(logout).not.toHaveBeenCalled();
  });

  it('gives a long message of the server a page of its own, once for all requests that it answers', async () => {
    const answer = { messageType: 'modal' as const, header: 'News', message: '<p>Long</p>' };
    await Promise.all([handle(415, answer), handle(415, answer)]);
    await vi.waitFor(() => expect(modals.open).toHaveLength(1), 10_000);
    await settled();
    expect(modals.created).toHaveLength(1);
    expect(modals.open[0].options['componentProps']).toEqual({ header: 'News', content: '<p>Long</p>' });
  });

  it('shows one alert at a time', async () => {
    await handle(404);
    await handle(401);
    expect(alerts.created).toHaveLength(1);
    await alerts.open[0].tap('ok');
    await settled();
    expect(logout).not.toHaveBeenCalled();
    await handle(403);
    expect(alerts.created).toHaveLength(2);
  });

  it('waits for the texts when a start is refused early', async () => {
    const texts = new Subject<string>();
    const loading = vi.spyOn(translate, 'get').mockReturnValue(texts);
    await handle(401);
    expect(alerts.open).toHaveLength(0);
    texts.next('');
    await settled();
    expect(alerts.open).toHaveLength(1);
    loading.mockRestore();
  });
});
