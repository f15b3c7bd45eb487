/*
 * The one door to the date library. Its zones cover some years back and ahead, which is what tickets need.
 */
import moment from 'moment-timezone/builds/moment-timezone-with-data-10-year-range';
import 'moment/locale/es';
import 'moment/locale/ro';
import 'moment/locale/ru';
import 'moment/locale/uk';

moment.locale('en');

export type { Moment } from 'moment-timezone';
export { moment };
