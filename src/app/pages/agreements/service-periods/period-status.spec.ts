import { moment } from '@kit/dates/moment';
import { periodStatus } from './period-status';

// In Los Angeles it is still the evening of 4 May.
const now = moment.tz('2026-05-05T05:30:00Z', 'America/Los_Angeles');

it.each([
  ['active', '2026-05-03', '2026-05-05'],
  ['active', '2026-05-04', '2026-05-04'],
  ['pending', '2026-05-05', '2026-05-03'],
  ['expired', '2026-05-01', '2026-05-03'],
  ['expired', null, '2026-05-04T02:00:00+03:00'],
  ['active', null, undefined],
  ['active', 'soon', 'later'],
])('is %s from %s to %s', (status, startDate, endDate) => {
  expect(periodStatus({ sequentialId: 1, startDate, endDate }, now)).toBe(status);
});
