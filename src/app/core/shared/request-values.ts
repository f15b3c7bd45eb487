import { type Moment, moment, readInZone } from '@kit/dates/moment';

const REQUEST_FORMAT = 'YYYY/MM/DD HH:mm';
const IN_REQUEST_FORMAT = /^\d{4}\/\d\d\/\d\d \d\d:\d\d$/;

/** A date with a time zone is written in that zone, any other date in the phone's. */
export function toRequestDateTime(date: Moment | Date | string | null | undefined): string | null {
  if (!date) return null;
  // Left as it is: the time may not exist in the phone's zone, in the night when clocks go forward.
  if (typeof date === 'string' && IN_REQUEST_FORMAT.test(date)) return date;
  const value = typeof date === 'string' ? readInZone(date, moment.tz.guess()) : moment(date);
  return value.format(REQUEST_FORMAT);
}

export function toRequestFlag(flag: unknown): '1' | '0' {
  return flag ? '1' : '0';
}
