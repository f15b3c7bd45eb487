import { type Moment, moment, readInZone } from '@kit/dates/moment';

const REQUEST_FORMAT = 'YYYY/MM/DD HH:mm';
const IN_REQUEST_FORMAT = /^\d{4}\/\d\d\/\d\d \d\d:\d\d$/;

/** A date that carries a zone is written in it, any other in the device's. */
export function toRequestDateTime(date: Moment | Date | string | null | undefined): string | null {
  if (!date) return null;
  // On the phone's own clock the time may not exist, in the night when summer begins.
  if (typeof date === 'string' && IN_REQUEST_FORMAT.test(date)) return date;
  const value = typeof date === 'string' ? readInZone(date, moment.tz.guess()) : moment(date);
  return value.format(REQUEST_FORMAT);
}

export function toRequestFlag(flag: unknown): '1' | '0' {
  return flag ? '1' : '0';
}
