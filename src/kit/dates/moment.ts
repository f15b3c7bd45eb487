/*
 * The one door to the date library. It carries the whole table of zones: the shorter ones end within the ten
 * years that a date may lie ahead, and an appointment in the summer after that would be an hour off.
 */
import moment from 'moment-timezone/builds/moment-timezone-with-data';
import 'moment/locale/es';
import 'moment/locale/ro';
import 'moment/locale/ru';
import 'moment/locale/uk';
import { dateLocale$ } from './date-locale';

moment.locale('en');
dateLocale$.subscribe(({ language, calendar }) => moment.updateLocale(language, { calendar }));

/** The account's zone; the phone's own while the account names none that the library knows. */
export function knownZone(name: string | undefined): string {
  return name && moment.tz.zone(name) ? name : moment.tz.guess();
}

export type { Moment } from 'moment-timezone';
export { moment };
