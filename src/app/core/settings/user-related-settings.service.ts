import { inject, Injectable } from '@angular/core';
import { StoreNames } from '@app/core/database/store-names';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import type { CurrentUser } from '@app/models/current-user';
import type { StoredFilters } from '@app/models/issue-filters';
import type { EventsFilters } from '@app/models/issue-with-events';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';
import { readStoredRecord } from './stored-json';

export const UserSettingKey = {
  FAVORITE_ISSUES_FILTERS_KEYS: 'favoriteFilterKeys',
  ISSUE_FILTERS_KEY: 'issueFiltersKey',
  NESTED_ISSUES_SORTING: 'nestedIssuesListsSorting',
  AGREEMENTS_SORTING: 'agreementsSorting',
  VISIBLE_ISSUE_ATTRIBUTES: 'visibleIssueAttributes',
  EVENTS_FILTERS: 'eventsFilters',
} as const;

export interface UserSettings {
  favoriteFilterKeys: string[];
  issueFiltersKey: StoredFilters;
  nestedIssuesListsSorting: string;
  agreementsSorting: string;
  visibleIssueAttributes: VisibleIssueAttributes;
  eventsFilters: EventsFilters;
}

const STORAGE_KEY = 'userLocalSettings';
const DEFAULT_SETTINGS: UserSettings = {
  favoriteFilterKeys: [],
  issueFiltersKey: { values: {}, invertedKeys: [] },
  nestedIssuesListsSorting: 'created_at desc',
  agreementsSorting: 'company_name asc',
  visibleIssueAttributes: { default: [], custom: [] },
  eventsFilters: {},
};

/** What each user of this device has chosen for their lists. It outlives a sign-out. */
@Injectable({ providedIn: 'root' })
export class UserRelatedSettingsService {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly storeNames = inject(StoreNames);

  private settings = readStoredRecord<Record<string, Partial<UserSettings>>>(STORAGE_KEY) ?? {};

  getSetting<Key extends keyof UserSettings>(
    key: Key,
    user: Pick<CurrentUser, 'id'> | undefined = this.currentUserProvider.user,
  ): UserSettings[Key] | undefined {
    return user && this.settings[this.storeNames.of(user.id)]?.[key];
  }

  /** Earlier versions kept some of these once for the whole device, under the setting's own name. */
  getSettingOrOldSettingFromLocalStorage<Key extends keyof UserSettings>(key: Key): UserSettings[Key] {
    return this.getSetting(key) ?? readOldSetting(key) ?? DEFAULT_SETTINGS[key];
  }

  changeSetting<Key extends keyof UserSettings>(key: Key, value: UserSettings[Key]): void {
    const { user } = this.currentUserProvider;
    if (!user || !(key in DEFAULT_SETTINGS)) return;
    const owner = this.storeNames.of(user.id);
    this.settings = { ...this.settings, [owner]: { ...this.settings[owner], [key]: value } };
    localStorage.setItem(STORAGE_KEY, JSON.stringify(this.settings));
  }
}

function readOldSetting<Key extends keyof UserSettings>(key: Key): UserSettings[Key] | undefined {
  const text = localStorage.getItem(key);
  return text === null ? undefined : (safeJsonParse(text) ?? (text as UserSettings[Key]));
}
