import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LanguageService } from '@app/core/ui/language.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { Subject } from 'rxjs';
import { AccountSettingsInitializer } from './account-settings-initializer';

describe('AccountSettingsInitializer', () => {
  const log: string[] = [];
  let onConnect$: Subject<void>;
  let isOnline: boolean;
  let hasCachedSettings: boolean;
  let initializer: AccountSettingsInitializer;

  beforeEach(() => {
    log.length = 0;
    onConnect$ = new Subject();
    const settingsModel = {
      emitCachedAccountSettings: () => hasCachedSettings,
      loadAccountSettings: async () => {
        log.push('ask');
        await Promise.resolve();
      },
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: NetworkService, useValue: { hasConnection: () => isOnline, onConnect$ } },
        { provide: SettingsModel, useValue: settingsModel },
        { provide: VisibilityService, useValue: {} },
        { provide: LanguageService, useValue: { setAppLanguageFromAccount: () => log.push('language') } },
      ],
    });
    initializer = TestBed.inject(AccountSettingsInitializer);
  });

  it.each([
    ['with settings of the last time', true, true, ['language', 'ask']],
    ['on a new phone', true, false, ['ask', 'language']],
    ['in a cellar', false, true, ['language']],
  ])('has a language before the first page %s', async (_, online, cached, expected) => {
    [isOnline, hasCachedSettings] = [online, cached];
    await initializer.initializeFromCache();
    expect(log).toEqual(expected);
  });

  it('asks once when the network returns, and never for an agent who has left', async () => {
    isOnline = false;
    await initializer.initialize();
    onConnect$.next();
    onConnect$.next();
    expect(log).toEqual(['language', 'ask']);

    await initializer.initialize();
    TestBed.inject(SignedInSession).renew();
    onConnect$.next();
    expect(log.filter((entry) => entry === 'ask')).toHaveLength(1);
  });
});
