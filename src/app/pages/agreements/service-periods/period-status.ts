import type { ServicePeriod } from '@app/models/agreement';
import { moment, type Moment, readInZone } from '@kit/dates/moment';

export type ServicePeriodStatus = 'pending' | 'active' | 'expired';

/** Compares with today in the phone's time zone. The first and last day belong to the period. */
export function periodStatus(
  { startDate, endDate }: ServicePeriod,
  today = moment.tz(moment.tz.guess()),
): ServicePeriodStatus {
  if (dayOf(startDate, today)?.isAfter(today, 'day')) return 'pending';
  return dayOf(endDate, today)?.isBefore(today, 'day') ? 'expired' : 'active';
}

function dayOf(date: string | null | undefined, today: Moment): Moment | undefined {
  const day = date ? readInZone(date, today.tz()!) : undefined;
  return day?.isValid() ? day : undefined;
}
