import { inject, Injectable } from '@angular/core';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import type { CurrentUser } from '@app/models/current-user';

export const ACCESS_TOKEN_KEY = 'ACCESS_TOKEN';
export const CURRENT_USER_KEY = 'CURRENT_USER';
export const DOMAIN_URL_KEY = 'DOMAIN_URL';
export const ACCOUNT_NAME_KEY = 'ACCOUNT_NAME';
export const ENV_DOMAIN_KEY = 'ENV_DOMAIN_KEY';

/** The server at which an agent has signed in, and its answer. */
export interface StoredSignIn {
  domainUrl: string;
  envDomain?: string;
  token: string;
  user: CurrentUser;
}

/** What a restarted app needs to find its server, its token and its user again. */
@Injectable({ providedIn: 'root' })
export class CurrentUserDbSource {
  private readonly preferences = inject(PreferencesService);

  /**
   * The app may end between any two writes, and a token must never stand beside another server's address. So the old
   * token is deleted first, and the new one is written last.
   */
  async saveSignIn({ domainUrl, envDomain, token, user }: StoredSignIn): Promise<void> {
    await this.logout();
    await this.preferences.set(DOMAIN_URL_KEY, domainUrl);
    if (envDomain) await this.preferences.set(ENV_DOMAIN_KEY, envDomain);
    await this.preferences.set(ACCOUNT_NAME_KEY, user.account);
    await this.saveUser(user);
    await this.preferences.set(ACCESS_TOKEN_KEY, token);
  }

  loadAccessToken(): Promise<string | null> {
    return this.preferences.getText(ACCESS_TOKEN_KEY);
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

  loadEnvDomain(): Promise<string | null> {
    return this.preferences.getText(ENV_DOMAIN_KEY);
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
