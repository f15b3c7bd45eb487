import { pageOf } from '../http/paging';
import { notFound } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, flag } from '../http/values';
import { companyReference, contactReference } from '../present/clients';
import { equipmentTree } from '../present/equipment';
import type { Account } from '../state/account';
import type { Notification } from '../state/notifications';

const TICKETS_SHOWN = 10;
const EVENTS_SHOWN = 5;

const record = (account: Account, event: Notification) => ({
  id: event.id,
  issueId: event.issueId,
  issueSequentialId: account.issues.withId(event.issueId)?.number,
  eventType: event.type,
  eventMessage: event.message,
  read: event.read,
  executionState: event.executionState,
  createdAt: event.createdAt,
  payload: event.payload,
});

/** The person's events, newest first. Several filters together find what fits any of them. */
function eventsOf({ account, user, query }: Call): Notification[] {
  const wanted = fields(query['filters']);
  const tests = [
    flag(wanted['unread']) && (({ read }: Notification) => !read),
    flag(wanted['executable']) && (({ executionState }: Notification) => executionState === 'executable'),
    flag(wanted['completed']) && (({ executionState }: Notification) => executionState === 'completed'),
  ].filter((test) => test !== false);
  return account.notifications
    .filter((event) => event.userId === user.id && (!tests.length || tests.some((test) => test(event))))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}

const count = (events: Notification[], test: (event: Notification) => boolean): number =>
  events.filter(test).length;

function ticketWithEvents(call: Call, issueId: number, events: Notification[]): object {
  const { account } = call;
  const issue = account.issues.getById(issueId);
  const company = companyReference(account, issue.companyId);
  const all = eventsOf({ ...call, query: {} }).filter((event) => event.issueId === issueId);
  return {
    id: issue.id,
    sequentialId: issue.number,
    title: issue.title,
    company: company
      ? { id: company.id, name: company.name, categoryColor: company.category?.color }
      : undefined,
    contact: contactReference(account, issue.contactId) ?? undefined,
    equipments: equipmentTree(account, issue.equipmentIds).map(({ display_name }) => ({
      name: display_name,
    })),
    unreadEventsCount: count(all, ({ read }) => !read),
    executableEventsCount: count(all, ({ executionState }) => executionState === 'executable'),
    filteredEventsCount: events.length,
    events: events.slice(0, EVENTS_SHOWN).map((event) => record(account, event)),
  };
}

function eventOf({ account, user, params }: Call): Notification {
  const event = account.notifications.find(
    ({ id, userId }) => id === Number(params['event']) && userId === user.id,
  );
  if (!event) throw notFound();
  return event;
}

export const notificationRoutes: Routes = {
  'GET events/counters': (call) => {
    const events = eventsOf(call);
    return {
      unviewedEventsExists: events.some(({ read }) => !read),
      unreadEventsCount: count(events, ({ read }) => !read),
      executableEventsCount: count(events, ({ executionState }) => executionState === 'executable'),
    };
  },

  'GET events/issues': (call) => {
    const events = eventsOf(call);
    const tickets = [...new Set(events.map(({ issueId }) => issueId))];
    const { rows, isLast } = pageOf(tickets, call.query, TICKETS_SHOWN);
    const eventsOfTicket = (id: number) => events.filter(({ issueId }) => issueId === id);
    return {
      data: rows.map((id) => ticketWithEvents(call, id, eventsOfTicket(id))),
      totalCount: events.length,
      isLastPage: isLast,
    };
  },

  'GET events/issues/:issue/events': (call) => {
    const { id } = call.account.issues.getById(call.params['issue']);
    const events = eventsOf(call).filter(({ issueId }) => issueId === id);
    const { rows, isLast } = pageOf(events, call.query, EVENTS_SHOWN);
    return { data: rows.map((event) => record(call.account, event)), isLastPage: isLast };
  },

  'PATCH events/unreads': (call) => {
    eventsOf(call).forEach((event) => (event.read = true));
    return { read: true };
  },
  'PATCH events/issues/:issue': (call) => {
    const { id } = call.account.issues.getById(call.params['issue']);
    eventsOf(call)
      .filter(({ issueId }) => issueId === id)
      .forEach((event) => (event.read = true));
    return { read: true };
  },
  'PATCH events/:event/read_states': (call) => {
    const event = eventOf(call);
    event.read = !event.read;
    return { event: record(call.account, event) };
  },
  'PATCH events/:event/execution_states': (call) => {
    const event = eventOf(call);
    event.executionState = event.executionState === 'executable' ? 'completed' : 'executable';
    return { event: record(call.account, event) };
  },
};
