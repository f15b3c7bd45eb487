import { DOCUMENT, inject, Injectable } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import { dateLocale$ } from '@kit/dates/date-locale';
import { TranslateService } from '@ngx-translate/core';
import { forkJoin } from 'rxjs';

const DEFAULT_APP_LANGUAGE = 'en';
const APP_LANGUAGES = ['ru', 'en', 'es', 'ro', 'uk'];

/** Dialects with the words of one industry, by the code that an account has for them. */
const INDUSTRY_DIALECTS = new Map([
  ['bc_trc_ru', 'ru-BC_TRC'],
  ['retail_ru', 'ru-retail'],
  ['inner_service_ru', 'ru-inner_service'],
]);

/** The app's language. An account may use a dialect of Russian, whose file holds only the texts that differ. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);
  private readonly settingsModel = inject(SettingsModel);

  private appLanguage = DEFAULT_APP_LANGUAGE;
  /** Resolves when the texts of the chosen language are there, or could not be loaded. */
  textsLoaded = Promise.resolve();

  /** The language without its dialect. */
  getAppLanguage(): string {
    return this.isDialect() ? 'ru' : this.appLanguage;
  }

  /** 0 for Sunday, 1 for Monday. */
  getFirstDayOfWeek(): number {
    return this.getAppLanguage() === 'ru' ? 1 : 0;
  }

  /** Takes a language or the code of a dialect. For anything else the app speaks English. */
  setAppLanguage(code: string | undefined): void {
    const chosen = (this.appLanguage = languageOf(code));
    // Only a dialect lacks texts, so no other language loads a second file at each start.
    const fallback = this.getAppLanguage();
    const loading = forkJoin([
      this.translate.setFallbackLang(fallback),
      this.translate.use(chosen),
    ]).subscribe({
      next: () => {
        // The agent may have chosen another language meanwhile, whose texts are still loading.
        if (chosen === this.appLanguage) this.tellLanguage();
      },
      error: (error: unknown) => console.error('The texts could not be loaded', error),
    });
    this.textsLoaded = new Promise((resolve) => loading.add(resolve));
  }

  /** Keeps the language while the account's settings are not known. */
  setAppLanguageFromAccount(): void {
    const dialect = this.settingsModel.getSetting('industry_locale') ?? '';
    const code = INDUSTRY_DIALECTS.has(dialect) ? dialect : this.settingsModel.getSetting('locale');
    if (code) this.setAppLanguage(code);
  }

  setAppLanguageFromSystem(): void {
    this.setAppLanguage(navigator.language.split('-')[0]);
  }

  private isDialect(): boolean {
    return !APP_LANGUAGES.includes(this.appLanguage);
  }

  /** Tells the language to the dates, and to the web view for screen readers and hyphenation. */
  private tellLanguage(): void {
    const language = this.getAppLanguage();
    this.document.documentElement.lang = language;
    const calendar = this.translate.instant('moment.calendar', undefined, language) as Record<string, string>;
    dateLocale$.next({ language, calendar });
  }
}

function languageOf(code = ''): string {
  if (APP_LANGUAGES.includes(code)) return code;
  return INDUSTRY_DIALECTS.get(code) ?? DEFAULT_APP_LANGUAGE;
}
