import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { StoreNames } from '@app/core/database/store-names';
import { NetworkService } from '@app/core/network/network.service';
import { SessionMap } from '@app/core/session/session-map';
import type { AccountSettings } from '@app/models/account-settings';
import { BehaviorSubject } from 'rxjs';
import { UserService } from './user.service';

const DEFAULT_MAX_FILESIZE_MB = 50;

/** The account's settings. They are stored, so that they are known without a network too. */
@Injectable({ providedIn: 'root' })
export class SettingsModel {
  private readonly store = inject(DbService);
  private readonly storeNames = inject(StoreNames);
  private readonly networkService = inject(NetworkService);
  private readonly userService = inject(UserService);

  private readonly loading = new SessionMap<'settings', Promise<boolean>>();
  private readonly latestSettings = new BehaviorSubject<AccountSettings | undefined>(undefined);
  readonly accountSettings$ = this.latestSettings.asObservable();

  constructor() {
    // The next agent must not use the last one's settings, not even until their own have come.
    this.store.collectionsInitiated.subscribe(() =>
      this.latestSettings.next(this.store.getAccountSettings()),
    );
  }

  /** Returns whether settings were stored on the phone. */
  emitCachedAccountSettings(): boolean {
    const settings = this.store.isLoaded && this.store.getAccountSettings();
    if (!settings) return false;
    this.latestSettings.next(settings);
    return true;
  }

  async loadAccountSettings(): Promise<boolean> {
    if (!this.networkService.hasConnection()) {
      void this.networkService.showNetworkToast();
      return false;
    }
    // One request for all who ask at once, as every row of a list does.
    const load = this.loading.get('settings') ?? this.fetch().finally(() => this.loading.delete('settings'));
    this.loading.set('settings', load);
    return load;
  }

  private async fetch(): Promise<boolean> {
    const answer = await this.userService.getAccountSettings();
    if (!answer || !this.store.isLoaded) return false;

    const settings = withLists(answer);
    this.store.saveAccountSettings(settings);
    this.latestSettings.next(settings);
    await this.storeNames.noteParkedDomain(settings.parked_domain);
    return true;
  }

  /** Reads the store each time, so the setting is always that of the signed-in agent. */
  getSetting<Name extends keyof AccountSettings>(name: Name): AccountSettings[Name] {
    return this.store.getAccountSetting(name)?.value as AccountSettings[Name];
  }

  getMaxFileSizeInMB(): number {
    return this.getSetting('max_attachment_filesize') || DEFAULT_MAX_FILESIZE_MB;
  }
}

/** The server writes null for an empty list. */
function withLists(settings: AccountSettings): AccountSettings {
  return {
    ...settings,
    issue_parameters: settings.issue_parameters?.map((parameter) => ({
      ...parameter,
      employeeVisibility: parameter.employeeVisibility ?? [],
      issueTypeIds: parameter.issueTypeIds ?? [],
    })),
    time_entry_parameters: settings.time_entry_parameters?.map((parameter) => ({
      ...parameter,
      employeeVisibility: parameter.employeeVisibility ?? [],
    })),
  };
}
