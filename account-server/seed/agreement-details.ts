/*
 * Completes agreements that the account already holds: the first gets three yearly service periods
 * and two parameters, the last gets a list of companies. The rows are changed in place and nothing
 * is returned, so agreements and companies have to be there before the call.
 */
import moment from 'moment-timezone';
import type { Account } from '../state/account';
import type { ServicePeriod } from '../state/equipment';
import type { Say, Text } from './text';

const SHARED_BY = 4;

const INVOICE: Text = [
  '<p>Счёт отправлен <b>дважды</b>, ответа нет. Звонить в <a href="/companies/1">бухгалтерию</a> до обеда, писать на buh@example.com.</p>',
  '<p>Invoice sent <b>twice</b>, no answer. Call the <a href="/companies/1">accounts office</a> before noon or write to accounts@example.com.</p>',
];

/** The first contract has a year behind it, one that runs and one ahead; the last is shared by many companies. */
export function seedAgreementDetails(account: Account, say: Say): void {
  const [first] = account.agreements.rows;
  first.periods = [-1, 0, 1].map((year) => yearOf(account, year, say));
  first.parameters = [
    {
      code: 'reaction',
      name: say(['Время реакции', 'Reaction time']),
      fieldType: 'ftstring',
      value: say(['4 часа', '4 hours']),
    },
    { code: 'signed_on', name: say(['Подписан', 'Signed on']), fieldType: 'ftdate', value: '2024/03/18' },
  ];
  const last = account.agreements.rows.at(-1)!;
  last.companyIds = account.companies.rows.slice(-SHARED_BY).map(({ id }) => id);
}

function yearOf(account: Account, year: number, say: Say): ServicePeriod {
  // Starting three months before the current month puts today inside the period for year 0. In
  // June 2024 that one starts on 2024-03-01, and year -1 runs from 2023-03-01 to 2024-02-29, so
  // the periods meet without a gap.
  const start = moment.tz(account.timeZone).startOf('month').subtract(3, 'months').add(year, 'years');
  // Moment changes its objects in place, so the later dates are worked out on clones and leave the
  // start alone.
  return {
    id: account.ids.next(),
    number: year + 2,
    startDate: start.format('YYYY-MM-DD'),
    endDate: start.clone().add(1, 'year').subtract(1, 'day').format('YYYY-MM-DD'),
    reminderDate: year < 0 ? null : start.clone().add(11, 'months').format('YYYY-MM-DD'),
    cost: 48_500.5 + year * 2000,
    paid: year === 0,
    postpay: year < 0,
    comment: year < 0 ? say(INVOICE) : '',
  };
}
