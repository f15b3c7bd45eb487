import { TestBed } from '@angular/core/testing';
import { DbService } from '@app/core/database/db.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { AccountSettings, IssueParameterSetting } from '@app/models/account-settings';
import { VisibilityService } from './visibility.service';
import { Subject } from 'rxjs';
import { SettingsModel } from '@app/core/settings/settings.model';
import { UserService } from '@app/core/settings/user.service';

class StoreFake implements Partial<DbService> {
  readonly collectionsInitiated = new Subject<void>();
  isLoaded = true;
  settings?: AccountSettings;

  getAccountSetting(name: string) {
    const value = this.settings?.[name as keyof AccountSettings];
    return value === undefined ? undefined : { name, value };
  }

  getAccountSettings() {
    return this.settings;
  }

  saveAccountSettings(settings: AccountSettings) {
    this.settings = settings;
  }
}

describe('account settings', () => {
  let store: StoreFake;
  let settingsModel: SettingsModel;
  let visibility: VisibilityService;
  let isOnline: boolean;
  let answer: AccountSettings | undefined;
  let requests: number;
  let toasts: number;
  const onConnect$ = new Subject<true>();

  beforeEach(() => {
    vi.useFakeTimers({ now: 1_000_000 });
    store = new StoreFake();
    isOnline = true;
    requests = toasts = 0;
    const parameter = { code: 'color', employeeVisibility: null } as unknown as IssueParameterSetting;
    answer = {
      ...{ timezone: 'Europe/Moscow', functional_blocks: { clients_active: true } },
      issue_parameters: [parameter],
    };
    const networkService = { hasConnection: () => isOnline, showNetworkToast: () => toasts++, onConnect$ };
    TestBed.configureTestingModule({
      providers: [
        { provide: DbService, useValue: store },
        { provide: NetworkService, useValue: networkService },
        {
          provide: UserService,
          useValue: { getAccountSettings: () => Promise.resolve((requests++, answer)) },
        },
      ],
    });
    settingsModel = TestBed.inject(SettingsModel);
    visibility = TestBed.inject(VisibilityService);
  });
  afterEach(() => vi.useRealTimers());

  it('are published from the store, and replaced whole by a good answer only', async () => {
    const published: unknown[] = [];
    settingsModel.accountSettings$.subscribe((settings) => published.push(settings));
    expect(settingsModel.emitCachedAccountSettings()).toBe(false);

    store.settings = { locale: 'ru', max_attachment_filesize: 10 };
    expect(settingsModel.emitCachedAccountSettings()).toBe(true);
    expect(settingsModel.getMaxFileSizeInMB()).toBe(10);

    expect(await settingsModel.loadAccountSettings()).toBe(true);
    expect(settingsModel.getSetting('locale')).toBeUndefined();
    expect(settingsModel.getMaxFileSizeInMB()).toBe(50);
    expect(settingsModel.getSetting('issue_parameters')).toMatchObject([{ employeeVisibility: [] }]);

    answer = undefined;
    expect(await settingsModel.loadAccountSettings()).toBe(false);
    isOnline = false;
    expect(await settingsModel.loadAccountSettings()).toBe(false);
    expect(toasts).toBe(1);
    expect(settingsModel.getSetting('timezone')).toBe('Europe/Moscow');
    expect(published).toHaveLength(3);

    store.settings = undefined;
    store.collectionsInitiated.next();
    expect(published.at(-1)).toBeUndefined();
  });

  it('keep a module on as long as the server is silent, and follow what it says', async () => {
    store.settings = { functional_blocks: { clients_active: true } };
    settingsModel.emitCachedAccountSettings();
    answer = undefined;
    const isVisible = visibility.visibilityOf('clients_active');
    await vi.advanceTimersByTimeAsync(0);
    expect([isVisible(), requests]).toEqual([true, 1]);

    answer = { functional_blocks: {} };
    await settingsModel.loadAccountSettings();
    expect(isVisible()).toBe(false);
  });

  it('tell whether a module is on, fetching again when they are old', async () => {
    const answers: boolean[] = [];
    const ask = async (key = 'clients_active' as const) => {
      visibility.setActualVisibility(key, (isVisible) => answers.push(isVisible));
      await vi.advanceTimersByTimeAsync(0);
    };
    await Promise.all([ask(), ask()]);
    await ask();
    expect([answers, requests]).toEqual([[true, true, true], 1]);

    vi.advanceTimersByTime(300_001);
    answer = { functional_blocks: {} };
    await ask();
    expect([answers.pop(), requests]).toEqual([false, 2]);

    visibility.logout();
    isOnline = false;
    await ask();
    expect(answers).toHaveLength(3);
    isOnline = true;
    answer = { functional_blocks: { clients_active: true } };
    onConnect$.next(true);
    await vi.advanceTimersByTimeAsync(0);
    expect(answers).toEqual([true, true, true, true]);

    visibility.logout();
    isOnline = false;
    await ask();
    TestBed.inject(SignedInSession).renew();
    onConnect$.next(true);
    await vi.advanceTimersByTimeAsync(0);
    expect([answers.length, requests]).toEqual([4, 3]);
  });
});
