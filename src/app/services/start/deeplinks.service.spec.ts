import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type UrlTree } from '@angular/router';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { UpdateHandler } from '@app/services/updates/update-handler';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { DeeplinksService } from './deeplinks.service';

describe('DeeplinksService', () => {
  const opened: string[] = [];
  let app: DeviceAppFake;
  let user: { account: string };
  let mustUpdate: boolean;
  let service: DeeplinksService;

  const open = async (url: string) => {
    opened.length = 0;
    app.openedUrls$.next(url);
    await new Promise((resolve) => setTimeout(resolve));
    return opened;
  };

  beforeEach(async () => {
    app = new DeviceAppFake();
    user = { account: 'acme' };
    mustUpdate = false;
    const updateHandler = { hasCachedHardUpdate: () => Promise.resolve(mustUpdate) };
    TestBed.configureTestingModule({
      providers: [
        { provide: DeviceApp, useValue: app },
        { provide: CurrentUserProvider, useFactory: () => ({ user }) },
        { provide: UpdateHandler, useValue: updateHandler },
        provideRouter([]),
        provideTranslateService(),
      ],
    });
    const navigate = (page: string | UrlTree) => Promise.resolve(opened.push(String(page)) > 0);
    vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockImplementation(navigate);
    service = TestBed.inject(DeeplinksService);
    await service.subscribeDeeplinks();
  });

  it.each([
    ['https://acme.wexlon.ru/issues/123', '/issues/123'],
    ['https://acme.wexlon-staging.com/issues/123/history?event=5#last', '/issues/123/history?event=5#last'],
    ['https://acme.wexlon.ru/login?token=secret&redirect=/issues/123&more=1', '/issues/123'],
    ['https://acme.wexlon.ru/issues/123;issue=%7B%22title%22:1%7D;file=x/new;a=1', '/issues/123/new'],
    ['https://acme.wexlon.ru/login?token=secret&utm=a&redirect=%2Fissues%2F123', '/issues/123'],
  ])('opens %s at %s', async (url, path) => {
    expect(await open(url)).toEqual([path]);
  });

  it.each([
    'https://acme.wexlon.ru/',
    'https://acme.wexlon.ru/login',
    'https://acme.wexlon.ru/login?token=secret',
    'https://acme.wexlon.ru/%6Cogin',
    'https://acme.wexlon.ru//login',
    'https://acme.wexlon.ru/login;a=1',
    'https://acme.wexlon.ru/login?token=secret&redirect=/login/',
    'https://acme.wexlon.ru/start-failed',
    'https://acme.wexlon.ru/%',
    'https://acme.wexlon.ru/login?token=secret&redirect=//evil.test/x',
    'https://other.wexlon.ru/issues/123',
    'https://acme.wexlon.ru.evil.test/issues/123',
    'https://evil.test/https://acme.wexlon.ru/issues/123',
    'http://acme.wexlon.ru/issues/123',
    'wexlon://auth?token=secret&domain=acme.wexlon.ru',
  ])('opens nothing for %s', async (url) => {
    expect(await open(url)).toEqual([]);
  });

  it('follows the links of whoever is signed in, once each, and none below a forced update', async () => {
    await service.logout();
    expect(await open('https://acme.wexlon.ru/issues/1')).toEqual([]);

    user.account = 'other';
    await service.subscribeDeeplinks();
    await service.subscribeDeeplinks();
    expect(await open('https://acme.wexlon.ru/issues/1')).toEqual([]);
    expect(await open('https://other.wexlon.ru/issues/1')).toEqual(['/issues/1']);

    mustUpdate = true;
    expect(await open('https://other.wexlon.ru/issues/1')).toEqual([]);
  });
});
