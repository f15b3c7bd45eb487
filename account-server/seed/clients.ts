/*
 * Fills the account with categories, companies, their sites and their contact people. For each
 * company the sites are made before the contacts, because a contact is tied to one of the
 * company's sites. Employees must already be in the account, since one site is given an assignee
 * and observers at the end.
 */
import type { Account } from '../state/account';
import type { Company, Position } from '../state/clients';
import { CATEGORIES, COMPANIES, POSITIONS, SITE_NAMES, STREETS } from './catalogue/clients';
import { CLIENT_PEOPLE } from './catalogue/names';
import type { Random } from './random';
import type { Say, Text } from './text';

const ARREARS: Text = [
  'Просрочена оплата за прошлый месяц. Согласуйте выезд с диспетчером.',
  'Last month is not paid. Ask the dispatcher before you go.',
];

const GATE: Text = [
  'Въезд со двора, шлагбаум откроет охрана.',
  'Enter from the yard, the guard opens the barrier.',
];

interface Place {
  address: string;
  position: Position;
}

export function seedClients(account: Account, say: Say, random: Random): void {
  const categories = CATEGORIES.map(({ name, color }) => account.categories.add({ name: say(name), color }));

  // The index spreads the rarer cases: every sixth company has no category, the fourth carries a
  // warning, the last but one is closed and the last is inactive.
  COMPANIES.forEach(({ name, fullName, category }, i) => {
    const place = somePlace(say, random);
    const company = account.companies.add({
      name: say(name),
      additionalName: say(fullName),
      categoryId: i % 6 === 5 ? null : categories[category].id,
      active: i !== COMPANIES.length - 1,
      ...place,
      phone: `+7 812 555-02-${String(i + 10)}`,
      email: `office@client${i + 1}.example`,
      site: `https://client${i + 1}.example`,
      comment: i % 4 === 0 ? `<p>${say(GATE)}</p>` : '',
      warning: i === 3 ? say(ARREARS) : undefined,
      assigneeId: null,
      groupId: null,
      files: [],
      isClosed: i === COMPANIES.length - 2,
    });
    seedSites(account, say, random, company, place);
    seedContacts(account, say, random, company);
  });

  const [, assignee, ...others] = account.employees.rows;
  // The one site with people of its own: the second employee is assigned, and the third and fourth
  // observe.
  Object.assign(account.aims.get(3), {
    assigneeId: assignee.id,
    groupId: assignee.groupIds[0],
    observerIds: others.slice(0, 2).map(({ id }) => id),
  });
}

function somePlace(say: Say, random: Random): Place {
  const street = random.pick(STREETS);
  // The street's coordinates are shifted a little so that places on one street do not coincide: a
  // draw of 0.5 moves them by 0.005 of a degree.
  return {
    address: `${say(street.name)}, ${random.between(1, 140)}`,
    position: [street.latitude + random.next() / 100, street.longitude + random.next() / 100],
  };
}

function seedSites(account: Account, say: Say, random: Random, company: Company, main: Place): void {
  // The count is drawn once, in the initialiser; in the condition it would be drawn again on each
  // pass. The first site takes the company's own place, and a fifth one would be inactive.
  for (let i = 0, count = random.between(1, 5); i < count; i++) {
    const place = i === 0 ? main : somePlace(say, random);
    account.aims.add({
      name: `${say(SITE_NAMES[i])}, ${place.address}`,
      companyId: company.id,
      active: i !== 4,
      ...place,
      comment: i === 1 ? `<p>${say(GATE)}</p>` : '',
      assigneeId: null,
      groupId: null,
      observerIds: [],
      parameters: { floor: String(i + 1) },
      files: [],
    });
  }
}

function seedContacts(account: Account, say: Say, random: Random, company: Company): void {
  // Must not be empty, because each contact picks a site from it.
  const aims = account.aims.rows.filter((aim) => aim.companyId === company.id);
  for (const name of random.some(CLIENT_PEOPLE, random.between(1, 4))) {
    const { number } = account.contacts.add({
      name: say(name),
      position: say(random.pick(POSITIONS)),
      companyId: company.id,
      aimIds: [random.pick(aims).id],
      phone: company.phone,
      mobilePhone: `+7 921 555-${random.between(10, 99)}-${random.between(10, 99)}`,
      email: '',
      comment: '',
    });
    // Set afterwards because the address contains the number, which is known only once the contact
    // has been added.
    account.contacts.get(number).email = `contact${number}@client${company.number}.example`;
  }
}
