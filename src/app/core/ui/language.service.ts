import { DOCUMENT, inject, Injectable } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import { dateLocale$ } from '@kit/dates/date-locale';
import { TranslateService } from '@ngx-translate/core';
import { forkJoin } from 'rxjs';

const DEFAULT_APP_LANGUAGE = 'en';
const APP_LANGUAGES = ['ru', 'en', 'es', 'ro', 'uk'];

/** The wordings of single industries, by the code that an account names them with. */
const INDUSTRY_DIALECTS = new Map([
  ['bc_trc_ru', 'ru-BC_TRC'],
  ['retail_ru', 'ru-retail'],
  ['inner_service_ru', 'ru-inner_service'],
]);

/** The app's language. An account may speak a dialect of Russian, which holds only what differs. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);
  private readonly settingsModel = inject(SettingsModel);

  private appLanguage = DEFAULT_APP_LANGUAGE;

  /** Never a dialect. */
  getAppLanguage(): string {
    return this.isDialect() ? 'ru' : this.appLanguage;
  }

  /** 0 for Sunday, 1 for Monday. */
  getFirstDayOfWeek(): number {
    return this.getAppLanguage() === 'ru' ? 1 : 0;
  }

  /** Takes a language or an account's dialect code; anything else means English. */
  setAppLanguage(code: string | undefined): void {
    const chosen = (this.appLanguage = languageOf(code));
    // Only a dialect lacks texts. Any other language to fall back on would be loaded at each start for nothing.
    const fallback = this.getAppLanguage();
    forkJoin([this.translate.setFallbackLang(fallback), this.translate.use(chosen)]).subscribe({
      next: () => {
        // Another language was chosen meanwhile, and its own texts are still to come.
        if (chosen === this.appLanguage) this.tellLanguage();
      },
      error: (error: unknown) => console.error('The texts could not be loaded', error),
    });
  }

  /** While the account's settings are not known, the language stays as it is. */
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

  /** To the dates, and to the screen readers and the hyphenation of the web view. */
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
