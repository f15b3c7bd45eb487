/*
 * The one door to the date library. It carries the whole table of zones: the shorter ones end within the ten
 * years that a date may lie ahead, and an appointment in the summer after that would be an hour off.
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

/** The server's own form, which the browser reads four times as fast as the library. */
const INSTANT = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?(Z|[+-]\d\d:\d\d)$/;
/** The other forms in which dates reach the app as texts. */
const OTHER_FORMATS = ['YYYY/MM/DD HH:mm', 'YYYY/MM/DD'];

/** The account's zone; the phone's own while the account names none that the library knows. */
export function knownZone(name: string | undefined): string {
  return name && moment.tz.zone(name) ? name : moment.tz.guess();
}

/** A text without an offset is the zone's wall-clock time, wherever the phone is. */
export function readInZone(value: MomentInput, zone: string): Moment {
  if (typeof value !== 'string') return moment.tz(value, zone);
  if (INSTANT.test(value)) return moment.tz(Date.parse(value), zone);
  return inFirstForm((format) => moment.tz(value, format, zone));
}

/** A text keeps the offset that it was written with. */
export function readAsWritten(value: MomentInput): Moment {
  if (typeof value !== 'string') return moment(value);
  return inFirstForm((format) => moment.parseZone(value, format));
}

/** Given all forms at once, the library would read each date of a list in every one of them. */
function inFirstForm(read: (format: MomentFormatSpecification) => Moment): Moment {
  const date = read(moment.ISO_8601);
  return date.isValid() ? date : read(OTHER_FORMATS);
}

export type { Moment, MomentInput };
export { moment };
