/*
 * All code imports the date library from here. It has the complete table of time zones: the shorter ones end in a few
 * years, and later appointments would be an hour wrong.
 */
import moment, {
  type Moment,
  type MomentFormatSpecification,
  type MomentInput,
} from 'moment-timezone/builds/moment-timezone-with-data';
import 'moment/locale/es';
import 'moment/locale/ro';
import 'moment/locale/ru';
import 'moment/locale/uk';
import { dateLocale$ } from './date-locale';

moment.locale('en');
dateLocale$.subscribe(({ language, calendar }) => moment.updateLocale(language, { calendar }));

/** The server's own format, which the browser reads four times as fast as the library. */
const INSTANT = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?(Z|[+-]\d\d:\d\d)$/;
/** Other formats in which the app gets dates. */
const OTHER_FORMATS = ['YYYY/MM/DD HH:mm', 'YYYY/MM/DD'];

/** Returns the account's time zone, or the phone's when the library doesn't know the name. */
export function knownZone(name: string | undefined): string {
  return name && moment.tz.zone(name) ? name : moment.tz.guess();
}

/** A text without a time zone is read in `zone`. */
export function readInZone(value: MomentInput, zone: string): Moment {
  if (typeof value !== 'string') return moment.tz(value, zone);
  if (INSTANT.test(value)) return moment.tz(Date.parse(value), zone);
  return inFirstForm((format) => moment.tz(value, format, zone));
}

/** Keeps the time zone of the text. */
export function readAsWritten(value: MomentInput): Moment {
  if (typeof value !== 'string') return moment(value);
  return inFirstForm((format) => moment.parseZone(value, format));
}

/** Tries one format after another. Given all at once, the library would try every one for each date. */
function inFirstForm(read: (format: MomentFormatSpecification) => Moment): Moment {
  const date = read(moment.ISO_8601);
  return date.isValid() ? date : read(OTHER_FORMATS);
}

export type { Moment, MomentInput };
export { moment };
