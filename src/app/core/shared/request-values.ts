import { type Moment, moment } from '@kit/dates/moment';

const REQUEST_FORMAT = 'YYYY/MM/DD HH:mm';
const TEXT_FORMATS = [moment.ISO_8601, REQUEST_FORMAT, 'YYYY/MM/DD'];

/** A date that carries a zone is written in it, any other in the device's. */
export function toRequestDateTime(date: Moment | Date | string | null | undefined): string | null {
  if (!date) return null;
  const value = typeof date === 'string' ? moment(date, TEXT_FORMATS) : moment(date);
  return value.format(REQUEST_FORMAT);
}

export function toRequestFlag(flag: unknown): '1' | '0' {
  return flag ? '1' : '0';
}
