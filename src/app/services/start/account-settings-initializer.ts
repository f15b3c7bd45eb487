import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LanguageService } from '@app/core/ui/language.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { fromEvent, take, takeUntil } from 'rxjs';

/** Brings in the account settings and the language they choose, now or at the next reconnect. */
@Injectable({ providedIn: 'root' })
export class AccountSettingsInitializer {
  private readonly networkService = inject(NetworkService);
  private readonly settingsModel = inject(SettingsModel);
  private readonly visibilityService = inject(VisibilityService);
  private readonly languageService = inject(LanguageService);
  private readonly session = inject(SignedInSession);

  async initialize(): Promise<void> {
    if (this.networkService.hasConnection()) {
      await this.loadSettings();
    } else {
      this.loadOnReconnect();
      this.languageService.setAppLanguageFromAccount();
    }
  }

  async initializeFromCache(): Promise<void> {
    if (!this.settingsModel.emitCachedAccountSettings()) return this.initialize();

    this.languageService.setAppLanguageFromAccount();
    if (this.networkService.hasConnection()) void this.loadSettings();
    else this.loadOnReconnect();
  }

  async loadSettings(): Promise<void> {
    const { ended } = this.session;
    // Before the answer, lest the first page asks for the same.
    this.visibilityService.lastUpdate = Date.now();
    await this.settingsModel.loadAccountSettings();
    if (!ended.aborted) this.languageService.setAppLanguageFromAccount();
  }

  loadOnReconnect(): void {
    this.networkService.onConnect$
      .pipe(take(1), takeUntil(fromEvent(this.session.ended, 'abort')))
      .subscribe(() => void this.loadSettings());
  }
}
