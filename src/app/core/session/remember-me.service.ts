import { inject, Injectable } from '@angular/core';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import type { LoginFields } from '@app/models/current-user';

export const LOGIN_FIELDS_KEY = 'LOGIN_FIELDS';

/** The login fields that outlive a sign-out. Without them a start ends on the sign-in page. */
@Injectable({ providedIn: 'root' })
export class RememberMeService {
  private readonly preferences = inject(PreferencesService);

  async saveFields(accountName: string, login: string): Promise<void> {
    await this.preferences.set(LOGIN_FIELDS_KEY, { accountName, login } satisfies LoginFields);
  }

  async getFields(): Promise<LoginFields | null> {
    return this.preferences.get<LoginFields>(LOGIN_FIELDS_KEY);
  }

  async clear(): Promise<void> {
    await this.preferences.remove(LOGIN_FIELDS_KEY);
  }
}
