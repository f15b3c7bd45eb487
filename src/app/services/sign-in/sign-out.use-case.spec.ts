import { TestBed } from '@angular/core/testing';
import { Environment } from '@app/core/configuration/environment';
import { RequestService } from '@app/core/http/request.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { DeviceInformation } from '@device/device-information/device-information';
import { DeviceInformationFake } from '@device/device-information/device-information.fake';
import { AuthorizationService } from './authorization.service';
import { SignOutUseCase } from './sign-out.use-case';

describe('the agent’s sign-out', () => {
  const signedOut = ['pause', 'logout device-1', 'clear notifications', 'sign out'];
  const stillSignedIn = ['pause', 'logout device-1', 'resume'];

  it.each([
    { answer: { status: true }, isDevelopment: false, steps: signedOut },
    { answer: {}, isDevelopment: false, steps: stillSignedIn },
    { answer: undefined, isDevelopment: false, steps: stillSignedIn },
    { answer: undefined, isDevelopment: true, steps: signedOut },
  ])('takes place when the server agrees: $answer, $isDevelopment', async (given) => {
    const steps: string[] = [];
    const note = (step: string) => () => steps.push(step);
    const post = (path: string, body: { device_uuid: string }) => {
      steps.push(`${path} ${body.device_uuid}`);
      return Promise.resolve(given.answer);
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: AsyncActionsQueue, useValue: { pause: note('pause'), initialize: note('resume') } },
        { provide: RequestService, useValue: { post } },
        { provide: DeviceInformation, useClass: DeviceInformationFake },
        { provide: Environment, useValue: { isDevelopment: () => given.isDevelopment } },
        {
          provide: NotificationsDbSource,
          useValue: { clearAllNotifications: note('clear notifications') },
        },
        { provide: AuthorizationService, useValue: { logout: note('sign out') } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      ],
    });
    await TestBed.inject(SignOutUseCase).execute();
    expect(steps).toEqual(given.steps);
  });
});
