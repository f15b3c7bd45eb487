import { inject, Injectable } from '@angular/core';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import type { CurrentUser } from '@app/models/current-user';

export const ACCESS_TOKEN_KEY = 'ACCESS_TOKEN';
export const CURRENT_USER_KEY = 'CURRENT_USER';
export const DOMAIN_URL_KEY = 'DOMAIN_URL';
export const ACCOUNT_NAME_KEY = 'ACCOUNT_NAME';
export const ENV_DOMAIN_KEY = 'ENV_DOMAIN_KEY';

/** What a restarted app needs to find its server, its token and its user again. */
@Injectable({ providedIn: 'root' })
export class CurrentUserDbSource {
  private readonly preferences = inject(PreferencesService);

  loadAccessToken(): Promise<string | null> {
    return this.preferences.getText(ACCESS_TOKEN_KEY);
  }

  saveAccessToken(token: string): Promise<void> {
    return this.preferences.set(ACCESS_TOKEN_KEY, token);
  }

  loadUser(): Promise<CurrentUser | null> {
    return this.preferences.get<CurrentUser>(CURRENT_USER_KEY);
  }

  saveUser(user: CurrentUser): Promise<void> {
    return this.preferences.set(CURRENT_USER_KEY, user);
  }

  loadDomainUrl(): Promise<string | null> {
    return this.preferences.getText(DOMAIN_URL_KEY);
  }

  saveDomainUrl(domainUrl: string): Promise<void> {
    return this.preferences.set(DOMAIN_URL_KEY, domainUrl);
  }

  loadAccountName(): Promise<string | null> {
    return this.preferences.getText(ACCOUNT_NAME_KEY);
  }

  saveAccountName(accountName: string): Promise<void> {
    return this.preferences.set(ACCOUNT_NAME_KEY, accountName);
  }

  loadEnvDomain(): Promise<string | null> {
    return this.preferences.getText(ENV_DOMAIN_KEY);
  }

  /** An account without an environment domain leaves none behind, also none of the account before it. */
  saveEnvDomain(envDomain: string | undefined): Promise<void> {
    if (!envDomain) return this.preferences.remove(ENV_DOMAIN_KEY);
    return this.preferences.set(ENV_DOMAIN_KEY, envDomain);
  }

  async logout(): Promise<void> {
    for (const key of [
      ACCESS_TOKEN_KEY,
      CURRENT_USER_KEY,
      DOMAIN_URL_KEY,
      ENV_DOMAIN_KEY,
      ACCOUNT_NAME_KEY,
    ]) {
      await this.preferences.remove(key);
    }
  }
}
