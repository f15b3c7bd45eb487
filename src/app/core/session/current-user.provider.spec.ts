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
    answer = { errors: ['Maintenance'] } as unknown as CurrentUser;
    expect(await provider.reload()).toBeUndefined();
    isOnline = false;
    await vi.advanceTimersByTimeAsync(300_000);
    expect(requests).toHaveLength(3);
    expect(provider.user?.name).toBe('Anna');

    provider.removeAutoReloadInterval();
    provider.clearUser();
    isOnline = true;
    await vi.advanceTimersByTimeAsync(600_000);
    expect(requests).toHaveLength(3);
  });

  it('leaves only the login fields behind, and a token of digits stays a text', async () => {
    const source = TestBed.inject(CurrentUserDbSource);
    const rememberMe = TestBed.inject(RememberMeService);
    const signIn = { domainUrl: 'https://acme.test/', envDomain: 'wexlon.ru', token: '1234e567', user };
    await source.saveSignIn(signIn);
    await rememberMe.saveFields(' Acme ', 'ann');
    expect([await source.loadAccessToken(), await source.loadEnvDomain()]).toEqual(['1234e567', 'wexlon.ru']);
    expect(await source.loadUser()).toEqual(user);

    await source.saveSignIn({ ...signIn, envDomain: undefined });
    expect(await source.loadEnvDomain()).toBeNull();
    await source.logout();
    expect([...preferences.values.keys()]).toEqual(['LOGIN_FIELDS']);
    expect(await rememberMe.getFields()).toEqual({ accountName: ' Acme ', login: 'ann' });
  });

  it('never has a token beside the address of another server, whenever the app ends', async () => {
    const source = TestBed.inject(CurrentUserDbSource);
    const signIn = (name: string) => ({ domainUrl: `https://${name}.test/`, token: `${name}'s`, user });
    await source.saveSignIn(signIn('acme'));
    const seen = new Set<string>();
    const note = () => {
      const [token, address] = ['ACCESS_TOKEN', 'DOMAIN_URL'].map((key) => preferences.values.get(key));
      if (token) seen.add(`${token} ${address}`);
      return Promise.resolve();
    };
    const { set, remove } = preferences;
    preferences.set = (key, value) => set.call(preferences, key, value).then(note);
    preferences.remove = (key) => remove.call(preferences, key).then(note);
    await source.saveSignIn(signIn('other'));
    expect([...seen]).toEqual(["other's https://other.test/"]);
  });
});
