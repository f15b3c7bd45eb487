import { InjectionToken } from '@angular/core';
import type { AccountSettings } from '@app/data/models/account-settings';

/** Where the signed-in user's copy of the account settings lies. */
export interface AccountSettingsStore {
  readonly isLoaded: boolean;
  getAccountSetting(name: string): { name: string; value: unknown } | null | undefined;
  getAccountSettings(): AccountSettings | null | undefined;
  saveAccountSettings(settings: AccountSettings): void;
}

export const ACCOUNT_SETTINGS_STORE = new InjectionToken<AccountSettingsStore>('AccountSettingsStore');
