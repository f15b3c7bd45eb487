import { TestBed } from '@angular/core/testing';
import { RequestService } from '@app/core/http/request.service';
import { NetworkService } from '@app/core/network/network.service';
import type { CurrentUser } from '@app/models/current-user';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { CurrentUserDbSource } from './current-user.db-source';
import { CurrentUserProvider } from './current-user.provider';
import { RememberMeService } from './remember-me.service';

describe('the signed-in agent', () => {
  const user = { id: 7, sequential_id: 70, name: 'Ann', account: 'acme' } as CurrentUser;
  let preferences: DevicePreferencesFake;
  let isOnline: boolean;
  let answer: CurrentUser | undefined;
  const requests: string[] = [];

  beforeEach(() => {
    vi.useFakeTimers();
    preferences = new DevicePreferencesFake();
    isOnline = true;
    answer = { ...user, name: 'Anna' };
    requests.length = 0;
    const requestService = { get: (path: string) => Promise.resolve((requests.push(path), answer)) };
    TestBed.configureTestingModule({
      providers: [
        { provide: DevicePreferences, useValue: preferences },
        { provide: NetworkService, useValue: { hasConnection: () => isOnline } },
        { provide: RequestService, useValue: requestService },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  it('is reloaded every five minutes, by one timer, and kept when no answer comes', async () => {
    preferences.values.set('CURRENT_USER', JSON.stringify(user));
    const provider = TestBed.inject(CurrentUserProvider);
    await provider.initialize();
    provider.startAutoReload();
    expect(provider.user).toEqual(user);

    await vi.advanceTimersByTimeAsync(300_000);
    expect(requests).toEqual(['users/70/']);
    expect(provider.user?.name).toBe('Anna');
    expect(preferences.values.get('CURRENT_USER')).toContain('Anna');

    answer = undefined;
    expect(await provider.reload()).toBeUndefined();
    isOnline = false;
    await vi.advanceTimersByTimeAsync(300_000);
    expect(requests).toHaveLength(2);
    expect(provider.user?.name).toBe('Anna');

    provider.removeAutoReloadInterval();
    provider.clearUser();
    isOnline = true;
    await vi.advanceTimersByTimeAsync(600_000);
    expect(requests).toHaveLength(2);
  });

  it('leaves only the login fields behind, and a token of digits stays a text', async () => {
    const source = TestBed.inject(CurrentUserDbSource);
    const rememberMe = TestBed.inject(RememberMeService);
    await source.saveAccessToken('1234e567');
    await source.saveUser(user);
    await source.saveDomainUrl('https://acme.test/');
    await source.saveAccountName('123');
    await source.saveEnvDomain('wexlon.ru');
    await rememberMe.saveFields(' Acme ', 'ann');
    expect([await source.loadAccessToken(), await source.loadAccountName()]).toEqual(['1234e567', '123']);
    expect(await source.loadUser()).toEqual(user);

    await source.saveEnvDomain(undefined);
    expect(await source.loadEnvDomain()).toBeNull();
    await source.logout();
    expect([...preferences.values.keys()]).toEqual(['LOGIN_FIELDS']);
    expect(await rememberMe.getFields()).toEqual({ accountName: ' Acme ', login: 'ann' });
  });
});
