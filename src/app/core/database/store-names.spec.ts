import { TestBed } from '@angular/core/testing';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import type { CurrentUser } from '@app/models/current-user';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { StoreNames } from './store-names';

const SERVICE = 'https://clients.wexlon.ru/';
const OWN_DOMAIN = 'https://desk.acme.org/';
const STRANGER = 'https://evil.test:8443/';

describe('the names of stores', () => {
  let preferences: DevicePreferencesFake;
  let files: DeviceFilesFake;

  beforeEach(() => {
    [preferences, files] = [new DevicePreferencesFake(), new DeviceFilesFake()];
    restart();
  });

  function restart(): void {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DevicePreferences, useValue: preferences },
        { provide: DeviceFiles, useValue: files },
      ],
    });
  }

  const store = (domainUrl: string, id = 7) =>
    TestBed.inject(CurrentUserDbSource).saveSignIn({
      domainUrl,
      token: 'token',
      user: { id } as CurrentUser,
    });

  /** Whose data the agent of user 7 finds after the next start and sign-in. */
  async function signIn(domainUrl: string, parkedDomain?: string): Promise<string> {
    restart();
    const names = TestBed.inject(StoreNames);
    await names.load();
    await store(domainUrl);
    await names.find(() => Promise.resolve(parkedDomain));
    await names.noteParkedDomain(parkedDomain);
    return names.of(7);
  }

  it('keep agents with one id apart by their servers', async () => {
    expect(await signIn(STRANGER, 'clients.wexlon.ru')).toBe('7@evil.test_8443');
    expect(await signIn(SERVICE)).toBe('7');
    expect(await signIn('https://clients.wexlon.com/')).toBe('7@wexlon.com');
    expect(await signIn(STRANGER)).toBe('7@evil.test_8443');
    expect(await signIn('https://acme.wexlon.ru/')).toBe('7');
  });

  it.each([
    { first: SERVICE, then: OWN_DOMAIN, name: '7' },
    { first: OWN_DOMAIN, then: SERVICE, name: '7@desk.acme.org' },
  ])(
    'are the same by the account’s own domain, as the service says: $first',
    async ({ first, then, name }) => {
      for (const server of [first, then, first]) expect(await signIn(server, 'desk.acme.org')).toBe(name);
      // Somebody else has the domain now.
      await signIn(SERVICE, undefined);
      expect(await signIn(OWN_DOMAIN, 'desk.acme.org')).not.toBe(name);
    },
  );

  it('tell which servers an agent of this phone has trusted', async () => {
    await signIn(SERVICE, 'desk.acme.org');
    const knows = (server: string) => TestBed.inject(StoreNames).knowsServer(server);
    const servers = ['https://other.wexlon.com/', OWN_DOMAIN, STRANGER];
    expect(await Promise.all(servers.map(knows))).toEqual([true, true, false]);
    await signIn(STRANGER);
    expect(await knows(STRANGER)).toBe(true);
  });

  it('believe nobody but the service which account a domain belongs to', async () => {
    await signIn(OWN_DOMAIN, 'desk.acme.org');
    expect(await signIn(STRANGER, 'desk.acme.org')).toBe('7@evil.test_8443');
  });

  describe('leave what an earlier version stored', () => {
    it('to the agent who is still signed in', async () => {
      await store(OWN_DOMAIN);
      await TestBed.inject(StoreNames).find();
      expect(TestBed.inject(StoreNames).of(7)).toBe('7');
      expect(await signIn(SERVICE)).toBe('7@wexlon.ru');
      expect(await signIn(OWN_DOMAIN)).toBe('7');
    });

    it('to whom it belonged when nobody is signed in', async () => {
      const settings = { name: 'settings', data: [{ name: 'parked_domain', value: 'desk.acme.org' }] };
      files.files.set(
        'file:///data/loki__wexlon-mobile.7.v2.json',
        JSON.stringify({ collections: [settings] }),
      );
      expect(await signIn(STRANGER)).toBe('7@evil.test_8443');
      expect(await signIn(OWN_DOMAIN)).toBe('7');
    });
  });
});
