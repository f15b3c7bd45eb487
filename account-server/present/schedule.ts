import moment from 'moment-timezone';
import type { Account } from '../state/account';
import type { Aim } from '../state/clients';

const OPENS = 9;
const CLOSES = 18;

/** When work is possible at a site, for those that keep hours: weekdays from nine to six. */
export function scheduleOf(account: Account, { number }: Aim) {
  if (number % 2 === 0) return { schedule: null, timezone: null };

  const now = moment.tz(account.timeZone);
  const isOpen = now.isoWeekday() <= 5 && now.hour() >= OPENS && now.hour() < CLOSES;
  const next = now
    .clone()
    .startOf('day')
    .hour(isOpen ? CLOSES : OPENS);
  while (next.isBefore(now) || next.isoWeekday() > 5) next.add(1, 'day');
  const day = (index: number): string =>
    moment().isoWeekday(index).toDate().toLocaleDateString(account.language, { weekday: 'long' });
  return {
    timezone: { code: account.timeZone, name: account.timeZone },
    schedule: {
      name: account.say(['Будни', 'Weekdays']),
      data: {
        shifts: [1, 2, 3, 4, 5].map((index) => ({
          start_day_name: day(index),
          start_time: `${OPENS}:00`,
          end_day_name: day(index),
          end_time: `${CLOSES}:00`,
        })),
        exception_days: [
          { date: `31.12.${now.year()}`, is_working_day: true, time_start: `${OPENS}:00`, time_end: '15:00' },
          { date: `01.01.${now.year() + 1}`, is_working_day: false, time_start: '', time_end: '' },
        ],
        info_message: { time: account.time(next), is_closing_time: isOpen },
      },
    },
  };
}
