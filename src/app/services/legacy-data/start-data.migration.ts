import { inject, Injectable } from '@angular/core';
import { DbAdapter } from '@app/core/database/db-adapter';
import { DbService } from '@app/core/database/db.service';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { RememberMeService } from '@app/core/session/remember-me.service';
import { readStoredRecord } from '@app/core/settings/stored-json';
import type { CurrentUser } from '@app/models/current-user';
import { take } from 'rxjs';

const MIGRATED_KEY = 'ALREADY_MIGRATED';
const LEGACY_USER_STORE = 'wexlon-mobile-user-storage.json';
/** "accountInfo" is not among them, since the error tracker uses that key. */
const LEGACY_SIGN_IN_KEYS = ['remember_me', 'id_token', 'domainUrl', 'user_info'];

/** Keeps an agent signed in who updates from a very old version. */
@Injectable({ providedIn: 'root' })
export class StartDataMigration {
  private readonly preferences = inject(PreferencesService);
  private readonly dbService = inject(DbService);
  private readonly dbAdapter = inject(DbAdapter);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly rememberMeService = inject(RememberMeService);

  async migrate(): Promise<void> {
    const isMigrated = Boolean(await this.preferences.getText(MIGRATED_KEY));
    if (!isMigrated) {
      this.clearOldCollections();
      await this.moveSignIn();
    }
    LEGACY_SIGN_IN_KEYS.forEach((key) => localStorage.removeItem(key));
    const removed = new Promise<void>((done) => this.dbAdapter.deleteDatabase(LEGACY_USER_STORE, done));
    // After the first time this is only a check, for which nobody waits.
    if (isMigrated) return;
    await removed;
    await this.preferences.set(MIGRATED_KEY, 'true');
  }

  /** Tickets and their history are in the tables now. The document store opens later, with the first agent. */
  private clearOldCollections(): void {
    this.dbService.collectionsInitiated.pipe(take(1)).subscribe(() => {
      this.dbService.issuesCollection.removeDataOnly();
      this.dbService.issueHistoryEventsCollection.removeDataOnly();
    });
  }

  /** Moves all of the sign-in or nothing: half of it would end on an error page at every start. */
  private async moveSignIn(): Promise<void> {
    const token = localStorage.getItem('id_token');
    const domainUrl = localStorage.getItem('domainUrl');
    const user = readStoredRecord<CurrentUser>('user_info');
    const account = readStoredRecord<{ login?: string; account_name?: string }>('accountInfo');
    if (localStorage.getItem('remember_me') !== 'true') return;
    if (!token || !domainUrl || !user?.id || !account?.login) return;

    await this.rememberMeService.saveFields(account.account_name ?? '', account.login);
    await this.currentUserDbSource.saveSignIn({ domainUrl, token, user });
  }
}
