import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LanguageService } from '@app/core/ui/language.service';
import type { AccountSettings } from '@app/models/account-settings';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { BehaviorSubject, Subject } from 'rxjs';
import { AccountSettingsInitializer } from './account-settings-initializer';

describe('AccountSettingsInitializer', () => {
  const log: string[] = [];
  let onReconnect$: Subject<boolean>;
  let accountSettings$: BehaviorSubject<AccountSettings | undefined>;
  let isOnline: boolean;
  let answer: AccountSettings | undefined;
  let initializer: AccountSettingsInitializer;

  beforeEach(() => {
    log.length = 0;
    onReconnect$ = new Subject();
    accountSettings$ = new BehaviorSubject<AccountSettings | undefined>(undefined);
    const loadAccountSettings = async () => {
      log.push('ask');
      if (answer) accountSettings$.next(answer);
      return Promise.resolve(!!answer);
    };
    const language = () => log.push(`language ${accountSettings$.value?.locale}`);
    TestBed.configureTestingModule({
      providers: [
        { provide: NetworkService, useValue: { hasConnection: () => isOnline, onReconnect$ } },
        {
          provide: SettingsModel,
          useValue: {
            accountSettings$,
            loadAccountSettings,
            emitCachedAccountSettings: () => !!accountSettings$.value,
          },
        },
        { provide: VisibilityService, useValue: {} },
        { provide: LanguageService, useValue: { setAppLanguageFromAccount: language } },
      ],
    });
    initializer = TestBed.inject(AccountSettingsInitializer);
  });

  it('has the language of the last time before the first page, and follows a new one', async () => {
    [isOnline, answer] = [true, { locale: 'es' }];
    accountSettings$.next({ locale: 'ru' });
    await initializer.initializeFromCache();
    await vi.waitFor(() => expect(log).toEqual(['language ru', 'ask', 'language es']));
  });

  it.each([true, false])('asks until there is an answer, online first: %s', async (online) => {
    [isOnline, answer] = [online, undefined];
    await initializer.initialize();
    isOnline = true;
    answer = { locale: 'ru' };
    onReconnect$.next(true);
    await vi.waitFor(() => expect(log.at(-1)).toBe('language ru'));
    onReconnect$.next(true);
    expect(log.filter((entry) => entry === 'ask')).toHaveLength(online ? 2 : 1);
  });

  it('never asks for an agent who has left', async () => {
    isOnline = false;
    await initializer.initialize();
    TestBed.inject(SignedInSession).renew();
    isOnline = true;
    onReconnect$.next(true);
    expect(log).not.toContain('ask');
  });
});
