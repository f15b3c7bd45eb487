import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { knownZone, type Moment, readInZone } from '../dates/moment';
import { LanguageServiceToken, SettingsModelToken, TranslateServiceToken } from '../tokens';

export type HumanDatetimeFormat =
  | 'full'
  | 'fullWithConditionedYear'
  | 'fullWithConditionedYearWithTodayYesterday'
  | 'dateWithConditionedYear'
  | 'dateOnly'
  | 'calendar';

/** Numbers are UNIX seconds. */
export type HumanDatetimeValue = string | number | Date | Moment | null | undefined;

/** A date in the app's language and the account's time zone. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'humanDatetime' })
export class HumanDatetimePipe implements PipeTransform {
  private readonly language = inject(LanguageServiceToken);
  private readonly translate = inject(TranslateServiceToken);
  private readonly settings = inject(SettingsModelToken);

  private readonly formats: Record<HumanDatetimeFormat, (date: Moment) => string> = {
    full: (date) => this.localized(date, 'full'),
    fullWithConditionedYear: (date) => this.localized(date, isThisYear(date) ? 'full-without-year' : 'full'),
    fullWithConditionedYearWithTodayYesterday: (date) =>
      isTodayOrYesterday(date) ? date.calendar() : this.formats.fullWithConditionedYear(date),
    dateWithConditionedYear: (date) =>
      this.localized(date, isThisYear(date) ? 'date-only-without-year' : 'date-only'),
    dateOnly: (date) => this.localized(date, 'date-only'),
    calendar: (date) => date.calendar(),
  };

  /** @param zone null for the phone's own time zone. */
  transform(
    value: HumanDatetimeValue,
    format: HumanDatetimeFormat = 'full',
    zone: string | null | undefined = this.settings.getSetting('timezone'),
  ): string {
    if (!value) return '';
    const instant = typeof value === 'number' ? value * 1000 : value;
    const date = readInZone(instant, knownZone(zone ?? undefined)).locale(this.language.getAppLanguage());
    return date.isValid() ? presentValue(this.formats[format](date)) : '';
  }

  private localized(date: Moment, pattern: string): string {
    return date.format(this.translate.instant(`moment.localized-formats.${pattern}`) as string);
  }
}

/** Now in the time zone of the date, where another year may have begun. */
function nowBeside(date: Moment): Moment {
  return readInZone(Date.now(), knownZone(date.tz()));
}

function isThisYear(date: Moment): boolean {
  return date.year() === nowBeside(date).year();
}

function isTodayOrYesterday(date: Moment): boolean {
  const now = nowBeside(date);
  return date.isBetween(now.clone().subtract(1, 'day').startOf('day'), now.clone().endOf('day'), null, '[]');
}

/** The unbreakable blank in "2026 г." stays, so that the two are never torn apart. */
function presentValue(text: string): string {
  return text.replace(/[^\S\u00a0]+/g, ' ').trim();
}
