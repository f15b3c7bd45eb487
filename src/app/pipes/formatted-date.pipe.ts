import { inject, Pipe, type PipeTransform } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LanguageService } from '@app/core/ui/language.service';
import { TranslateService } from '@ngx-translate/core';

/** Kept, since making a format takes as long as using it thirty times. */
const FORMATS = new Map<string, (date: Date) => string>();

/** A date in words, with its time, in the account's zone. */
@Pipe({ name: 'formattedDate' })
export class FormattedDatePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);
  private readonly languageService = inject(LanguageService);
  private readonly settingsModel = inject(SettingsModel);

  /** @param value numbers are UNIX seconds. */
  transform(value?: string | number | Date | null, withTime = true, emptyText?: string): string {
    if (!value) return emptyText ?? (this.translate.instant('defaults.not-mentioned-brackets') as string);

    const date = new Date(typeof value === 'number' ? value * 1000 : value);
    try {
      return this.format(date, withTime, this.settingsModel.getSetting('timezone') || undefined);
    } catch {
      // The web view may not know the account's time zone.
      return this.format(date, withTime);
    }
  }

  private format(date: Date, withTime: boolean, timeZone?: string): string {
    const language = this.languageService.getAppLanguage();
    const key = [language, withTime, timeZone].join();
    let dateFormat = FORMATS.get(key);
    if (!dateFormat) FORMATS.set(key, (dateFormat = formatOf(language, withTime, timeZone)));
    return dateFormat(date);
  }
}

/** The browser itself would write "24 декабря 2026 г. в 17:33", unlike the app's other dates. */
function formatOf(language: string, withTime: boolean, timeZone?: string): (date: Date) => string {
  const day = new Intl.DateTimeFormat(language, { year: 'numeric', month: 'long', day: 'numeric', timeZone });
  if (!withTime) return (date) => day.format(date);

  const clock = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const;
  const time = new Intl.DateTimeFormat(language, { ...clock, timeZone });
  return (date) => `${day.format(date)}, ${time.format(date)}`;
}
