import { inject, Injectable } from '@angular/core';
import { askAgain } from '@app/core/network/ask-again';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LanguageService } from '@app/core/ui/language.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { distinctUntilChanged, fromEvent, takeUntil } from 'rxjs';

/** Loads the account's settings and sets the app's language by them. */
@Injectable({ providedIn: 'root' })
export class AccountSettingsInitializer {
  private readonly networkService = inject(NetworkService);
  private readonly settingsModel = inject(SettingsModel);
  private readonly visibilityService = inject(VisibilityService);
  private readonly languageService = inject(LanguageService);
  private readonly session = inject(SignedInSession);

  async initialize(): Promise<void> {
    this.followLanguage();
    await this.loadSettings();
  }

  async initializeFromCache(): Promise<void> {
    if (!this.settingsModel.emitCachedAccountSettings()) return this.initialize();
    this.followLanguage();
    void this.loadSettings();
    // Rows that were drawn before would keep the other language's dates and texts.
    await this.languageService.textsLoaded;
  }

  private async loadSettings(): Promise<void> {
    // Set before the answer comes, so that the first page doesn't send the same request.
    this.visibilityService.lastUpdate = Date.now();
    const ended = this.sessionEnd();
    const load = () => this.settingsModel.loadAccountSettings();
    if (this.networkService.hasConnection() && (await load())) return;
    askAgain(this.networkService, load).pipe(takeUntil(ended)).subscribe();
  }

  private followLanguage(): void {
    this.settingsModel.accountSettings$
      .pipe(
        distinctUntilChanged((a, b) => a?.locale === b?.locale && a?.industry_locale === b?.industry_locale),
        takeUntil(this.sessionEnd()),
      )
      .subscribe(() => this.languageService.setAppLanguageFromAccount());
  }

  private sessionEnd() {
    return fromEvent(this.session.ended, 'abort');
  }
}
