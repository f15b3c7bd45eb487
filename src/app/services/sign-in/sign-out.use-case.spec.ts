import { TestBed } from '@angular/core/testing';
import { Environment } from '@app/core/configuration/environment';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { DeviceInformation } from '@device/device-information/device-information';
import { DeviceInformationFake } from '@device/device-information/device-information.fake';
import { HttpClientService } from '@kit/http/http-client.service';
import { outcomeOf } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';
import { AuthorizationService, type LogoutOptions } from './authorization.service';
import { SignOutUseCase } from './sign-out.use-case';

describe('the agent’s sign-out', () => {
  const asked = ['pause', 'logout device-1'];
  const signedOut = [...asked, 'clear notifications', 'sign out'];
  const accepted = { status: 200, data: { status: true } };
  const unclear = { status: 200, data: {} };

  it.each([
    { answer: accepted, steps: signedOut },
    { answer: accepted, keepsUnsent: true, steps: [...asked, 'clear notifications', 'sign out, keep'] },
    { answer: unclear, steps: [...asked, 'resume', 'ask'] },
    {
      answer: { status: 500, data: null },
      leaves: true,
      steps: [...asked, 'resume', 'ask', 'sign out, keep'],
    },
    { answer: accepted, isOffline: true, leaves: true, steps: ['pause', 'resume', 'ask', 'sign out, keep'] },
    // The central handler signs out.
    { answer: { status: 401, data: null }, leaves: true, steps: [...asked, 'resume'] },
    { answer: unclear, isDevelopment: true, steps: signedOut },
  ])('takes place when the server agrees, or else the agent insists: %o', async (given) => {
    const steps: string[] = [];
    const note = (step: string) => () => steps.push(step);
    const post = (path: string, body: { device_uuid: string }) => {
      steps.push(`${path} ${body.device_uuid}`);
      return Promise.resolve(outcomeOf(given.answer));
    };
    const logout = ({ isServerForceLogout }: LogoutOptions) =>
      steps.push(isServerForceLogout ? 'sign out, keep' : 'sign out');
    const asks = () => Promise.resolve(steps.push('ask') > 0 && !!given.leaves);
    TestBed.configureTestingModule({
      providers: [
        { provide: AsyncActionsQueue, useValue: { pause: note('pause'), initialize: note('resume') } },
        { provide: HttpClientService, useValue: { post } },
        { provide: NetworkService, useValue: { hasConnection: () => !given.isOffline } },
        { provide: DeviceInformation, useClass: DeviceInformationFake },
        { provide: Environment, useValue: { isDevelopment: () => !!given.isDevelopment } },
        {
          provide: NotificationsDbSource,
          useValue: { clearAllNotifications: note('clear notifications') },
        },
        { provide: AuthorizationService, useValue: { logout } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: AlertService, useValue: { asks } },
        { provide: TranslateService, useValue: { instant: String } },
      ],
    });
    await TestBed.inject(SignOutUseCase).execute({ keepsUnsent: given.keepsUnsent });
    expect(steps).toEqual(given.steps);
  });
});
