import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '@app/services/sign-in/authorization.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { StartDataMigration } from './start-data.migration';

describe('StartDataMigration', () => {
  const signIn = {
    remember_me: 'true',
    id_token: '0123',
    domainUrl: 'https://acme.test/',
    user_info: '{"id":7,"name":"Ann"}',
    accountInfo: '{"login":"ann","account_name":"acme"}',
  };
  const oldStore = 'file:///data/loki__wexlon-mobile-user-storage.json';

  it.each([
    { case: 'a whole sign-in', left: signIn, isSignedIn: true },
    { case: 'nothing', left: {}, isSignedIn: false },
    { case: 'no token', left: { ...signIn, id_token: '' }, isSignedIn: false },
    { case: 'an unreadable user', left: { ...signIn, user_info: '{"id":' }, isSignedIn: false },
    { case: 'no wish to be remembered', left: { ...signIn, remember_me: 'false' }, isSignedIn: false },
  ])('starts from what an earlier version left: $case', async ({ left, isSignedIn }) => {
    localStorage.clear();
    Object.entries(left).forEach(([key, value]) => localStorage.setItem(key, value));
    const files = new DeviceFilesFake();
    files.files.set(oldStore, '{}');
    TestBed.configureTestingModule({
      providers: [
        { provide: DevicePreferences, useValue: new DevicePreferencesFake() },
        { provide: DeviceFiles, useValue: files },
      ],
    });

    await TestBed.inject(StartDataMigration).migrate();
    expect(await TestBed.inject(AuthorizationService).isAuthenticated()).toBe(isSignedIn);
    expect((await TestBed.inject(CurrentUserDbSource).loadUser())?.name).toBe(isSignedIn ? 'Ann' : undefined);
    expect(localStorage.getItem('id_token')).toBeNull();
    expect(files.files.has(oldStore)).toBe(false);
  });
});
