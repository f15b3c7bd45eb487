import { inject, Injectable } from '@angular/core';
import { knownZone, moment, type Moment, readAsWritten, readInZone } from '../dates/moment';
import { SettingsModelToken } from '../tokens';

export interface CalendarFields {
  year: number;
  /** Counted from 0. */
  month: number;
  day: number;
  hour: number;
  minute: number;
}

/** Numbers are UNIX seconds. An empty value means now. */
export type DateValue = string | number | CalendarFields | Date | null | undefined;

export interface DateTimeObject {
  /** "YYYY/MM/DD" */
  date: string;
  hour: string;
  minute: string;
}

const ENDS_WITH_DATE = /\d{4}[-/]\d{2}[-/]\d{2}$/;
const WALL_CLOCK =
  /(\d{1,4})(?:\D*(\d{1,2}))?(?:\D*(\d{1,2}))?(?:\D*(\d{1,2}))?(?:\D*(\d{1,2}))?(?:\D*(\d{1,2}))?/;

/** Converts dates between the forms of the server, the pickers and the screens. */
@Injectable({ providedIn: 'root' })
export class DateNormalizer {
  private readonly settings = inject(SettingsModelToken);

  /** ISO 8601 in the account's time zone. A date without a time is midnight there. */
  toISOString(value: DateValue): string {
    if (typeof value === 'string' && ENDS_WITH_DATE.test(value)) return this.toIsoWithoutChangeTime(value);
    return this.inAccountZone(value).toISOString(true);
  }

  /** Keeps date and time as written, and replaces the time zone by the account's. */
  toIsoWithoutChangeTime(value: string): string {
    const text = value || this.inAccountZone(value).toISOString(true);
    const [year, month = 1, day = 1, ...time] = (WALL_CLOCK.exec(text) ?? [])
      .slice(1)
      .filter((digits) => digits !== undefined)
      .map(Number);
    return moment.tz([year, month - 1, day, ...time], this.zone).toISOString(true);
  }

  getDateTimeAsObject(value: DateValue): DateTimeObject {
    const date = this.inAccountZone(value);
    return { date: date.format('YYYY/MM/DD'), hour: date.format('HH'), minute: date.format('mm') };
  }

  /** A text with a time zone is shown in that zone, so that a picked date looks as it was picked. */
  format(value: DateValue, pattern: string): string {
    return readAsWritten(this.normalizedDateParam(value)).format(pattern);
  }

  /** Calendar fields are in the account's time zone. */
  private inAccountZone(value: DateValue): Moment {
    return readInZone(this.normalizedDateParam(value), this.zone);
  }

  private normalizedDateParam(value: DateValue): string | number | CalendarFields | Date {
    if (!value) return new Date();
    return typeof value === 'number' ? value * 1000 : value;
  }

  private get zone(): string {
    return knownZone(this.settings.getSetting('timezone'));
  }
}
