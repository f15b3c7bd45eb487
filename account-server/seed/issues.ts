/*
 * Seeds the bulk of the tickets, from the oldest to the newest, each built from a random problem
 * of a random trade at a random site. addTicket creates the ticket through newIssue and then fills
 * it in by steps: parameters, people, status, dates, check list, conversation and, for finished
 * work, the completion. It reads nearly everything from the account, so definitions, clients,
 * equipment, contracts, employees and check list templates have to be seeded before it.
 */
import moment from 'moment-timezone';
import type { Account } from '../state/account';
import { freshCopy } from '../state/check-list';
import { newIssue } from '../state/new-issue';
import type { Aim } from '../state/clients';
import type { HistoryEvent, Issue } from '../state/issues';
import { TRADES } from './catalogue/trades';
import { equipmentAt } from './equipment';
import type { Random } from './random';
import type { Say, Text } from './text';

/**
 * The landmark tickets are added after these and check their own numbers, so another total here
 * would make landmark() throw.
 */
const TICKETS = 260;

const REPLIES: readonly Text[] = [
  ['Буду на месте через сорок минут.', 'I will be there in forty minutes.'],
  ['Нужна запчасть, заказал на склад.', 'It needs a part, I ordered it to the warehouse.'],
  ['Клиент просит позвонить перед приездом.', 'The client asks for a call before we come.'],
  ['Проверил, неисправность подтвердилась.', 'I checked it, the fault is real.'],
  ['Заменил, работает. Понаблюдайте до завтра.', 'Replaced, it works. Please watch it until tomorrow.'],
  ['Доступ есть только до 18:00.', 'We can only get in before 6 pm.'],
];

/** How often a ticket is in each status. */
const STATUS_SHARES: readonly [code: string, share: number][] = [
  ['opened', 0.2],
  ['accepted', 0.15],
  ['in_progress', 0.2],
  ['delayed', 0.07],
  ['completed', 0.2],
  ['closed', 0.15],
  ['declined', 0.03],
];

export function seedIssues(account: Account, say: Say, random: Random): void {
  // Age counts down, so ticket numbers rise with the time of creation.
  for (let age = TICKETS; age > 0; age--) addTicket(account, say, random, age);
}

function addTicket(account: Account, say: Say, random: Random, age: number): void {
  const trade = random.pick(TRADES);
  const problem = random.pick(trade.problems);
  const aim = random.pick(account.aims.rows);
  // Tickets are seven hours apart with less than seven hours of scatter, so their order in time
  // holds: age 3 starts at 21 hours back, age 2 at 14.
  const created = moment().subtract(age * 7 + random.below(6), 'hours');
  // Compared with undefined because the value is an index, and 0 is a valid one.
  const kind = problem.equipment === undefined ? undefined : say(trade.equipment[problem.equipment].kind);
  const issue = newIssue(account, {
    title: say(problem.title),
    description: `<p>${say(problem.description)}</p>`,
    typeId: typeNamed(account, say(trade.workTypes[problem.type])),
    priorityId: random.pick(account.priorities.rows).id,
    createdAt: account.time(created),
    ...clientOf(account, random, aim),
    equipmentIds: kind ? [equipmentAt(account, random, aim, kind).id] : [],
  });
  issue.parameters = parametersOf(account, random, issue);
  // The account only promises to react to what its contracts cover.
  if (issue.number % 50 === 0) issue.plannedReactionAt = null;
  // Comes before complete(), which logs the time under the assignee.
  assign(account, random, issue);
  // The five newest tickets are always new; the others draw their status.
  const status = account.statusWithCode(age < 6 ? 'opened' : statusFor(random));
  issue.statusId = status.id;
  schedule(account, issue, status.code, created);
  const template = account.checkListTemplates.rows.find(({ name }) => name === say(trade.name));
  if (random.chance(0.4) && template)
    issue.checkList = template.items.map((item) => freshCopy(account, item));
  addConversation(account, say, random, issue, created);
  if (['completed', 'closed'].includes(status.code)) complete(account, random, issue, created);
}

/** Who takes a ticket has reacted to it; some work is planned ahead, some waits for its day. */
function schedule(account: Account, issue: Issue, status: string, created: moment.Moment): void {
  if (status === 'opened') issue.withoutAnswer = issue.number % 3 === 0;
  else issue.reactedAt = account.time(moment(created).add(50, 'minutes'));
  // Each date starts from a copy, as add() would otherwise shift the creation time that later
  // steps still use.
  if (issue.number % 4 === 0) issue.startUntil = account.time(moment(created).add(1, 'day').startOf('hour'));
  if (status === 'delayed') {
    // The last digit of the number sets the delay: 1 day for 0, up to 10 days for 9.
    issue.delayedTo = account.time(
      moment()
        .add(1 + (issue.number % 10), 'days')
        .startOf('hour'),
    );
  }
}

function parametersOf(account: Account, random: Random, issue: Issue): Record<string, unknown> {
  const payment = account.issueParameters.find(({ code }) => code === 'payment');
  // Spreading false adds nothing, so a field that is not drawn is absent rather than empty.
  return {
    site_phone: account.companies.withId(issue.companyId)?.phone ?? '',
    warranty: random.chance(0.3),
    ...(random.chance(0.5) && { payment: random.pick(payment?.options ?? []) }),
    ...(random.chance(0.3) && { visit_day: moment(issue.createdAt).add(2, 'days').format('YYYY/MM/DD') }),
  };
}

/**
 * Takes the first work type of that name, or 0 when there is none.
 */
const typeNamed = (account: Account, name: string): number =>
  account.workTypes.rows.find((type) => type.name === name)?.id ?? 0;

function statusFor(random: Random): string {
  // Subtracts the shares one after another until the rest falls below zero. A draw of 0.4 leaves
  // 0.2 after opened, 0.05 after accepted, and goes negative at in_progress. The fallback covers a
  // rest that rounding keeps from going negative.
  let left = random.next();
  return STATUS_SHARES.find(([, share]) => (left -= share) < 0)?.[0] ?? 'opened';
}

function clientOf(account: Account, random: Random, aim: Aim): Partial<Issue> {
  const contacts = account.contacts.rows.filter(({ companyId }) => companyId === aim.companyId);
  // The first contract that names the site is used; a site in none gives null.
  const agreement = account.agreements.rows.find(({ aimIds }) => aimIds.includes(aim.id));
  return {
    companyId: aim.companyId,
    aimId: aim.id,
    contactId: random.chance(0.8) ? random.pick(contacts).id : null,
    agreementId: agreement?.id ?? null,
  };
}

/** The person of the first sign-in, whose tickets a newcomer sees, has more work than the others. */
function assign(account: Account, random: Random, issue: Issue): void {
  const [first, ...others] = account.employees.rows;
  // The rest stay without an assignee. The first employee gets 35 percent of the remaining 88,
  // about 31 percent of all tickets.
  if (random.chance(0.12)) return;
  const assignee = random.chance(0.35) ? first : random.pick(others);
  issue.assigneeId = assignee.id;
  issue.groupId = assignee.groupIds[0];
  issue.observerIds = random.some(others, random.below(3)).map(({ id }) => id);
  if (random.chance(0.15)) {
    issue.coexecutors = [{ id: account.ids.next(), userId: random.pick(others).id, groupId: null }];
  }
}

function addConversation(
  account: Account,
  say: Say,
  random: Random,
  issue: Issue,
  created: moment.Moment,
): void {
  // A clone, because created is needed again for the completion.
  const at = created.clone();
  for (let i = random.below(5); i > 0; i--) {
    at.add(random.between(5, 200), 'minutes');
    // The replies move forward in time, so once one would fall in the future the later ones would
    // too.
    if (at.isAfter()) return;
    issue.history.push(comment(account, random, say(random.pick(REPLIES)), account.time(at)));
  }
}

function comment(account: Account, random: Random, text: string, createdAt: string): HistoryEvent {
  return {
    id: account.ids.next(),
    type: 'AddCommentEvent',
    content: `<p>${text}</p>`,
    createdAt,
    isPublic: random.chance(0.5),
    sendToPartner: false,
    authorId: random.pick(account.employees.rows).id,
    files: [],
  };
}

function complete(account: Account, random: Random, issue: Issue, created: moment.Moment): void {
  // Capped at the present, as a recent ticket plus up to 60 hours could end in the future.
  const completed = moment.min(created.clone().add(random.between(1, 60), 'hours'), moment());
  issue.completedAt = account.time(completed);
  // Listing good twice makes it twice as likely as each of the others.
  issue.rate = random.pick([null, 'good', 'good', 'normal', 'bad']);
  // Hours come in quarters, so a draw of 7 gives 1.75. Without an assignee the first employee logs
  // the time.
  issue.timeEntries.push({
    id: account.ids.next(),
    hours: random.between(1, 12) / 4,
    comment: '',
    loggedAt: issue.completedAt,
    employeeId: issue.assigneeId ?? account.employees.rows[0].id,
    parameters: {},
  });
}
