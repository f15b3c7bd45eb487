import type { Call, Routes } from '../http/routes';
import { fields, type Fields, text } from '../http/values';
import { customParameter } from '../present/parameters';
import { employeeReference } from '../present/people';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import type { Issue, TimeEntry } from '../state/issues';
import type { Employee } from '../state/people';
import { issueOf } from './issues';
import { once } from './once';

const IN_FUTURE: Text = ['Время в будущем', 'The time lies in the future'];
const NO_TIME: Text = ['Укажите затраченное время', 'Enter the time spent'];

function timeEntryRecord(account: Account, issue: Issue, entry: TimeEntry) {
  return {
    id: entry.id,
    issue_id: issue.id,
    issue_sequential_id: issue.number,
    spent_time: entry.hours,
    comment: entry.comment,
    logged_at: entry.loggedAt,
    employee: employeeReference(account.employees.withId(entry.employeeId)),
    parameters: account.timeEntryParameters.map((definition) =>
      customParameter(account, definition, entry.parameters[definition.code]),
    ),
  };
}

/** What is wrong with a time entry, by field; nothing when it can be logged. */
export function timeEntryErrors(account: Account, sent: Fields): Record<string, string> | undefined {
  const loggedAt = account.typedTime(text(sent['logged_at']));
  if (Date.parse(loggedAt) > Date.now() + 60_000) return { logged_at: account.say(IN_FUTURE) };
  return hoursOf(sent) > 0 ? undefined : { spent_time: account.say(NO_TIME) };
}

export function addTimeEntry(account: Account, issue: Issue, employee: Employee, sent: Fields): TimeEntry {
  const entry: TimeEntry = {
    id: account.ids.next(),
    hours: hoursOf(sent),
    comment: text(sent['comment']),
    loggedAt: account.typedTime(text(sent['logged_at'])),
    employeeId: employee.id,
    parameters: fields(sent['custom_parameters']),
  };
  issue.timeEntries.push(entry);
  return entry;
}

/** Reads "1:30" as one and a half. */
function hoursOf(sent: Fields): number {
  const [hours, minutes] = text(sent['formatted_spent_time']).split(':').map(Number);
  return (hours || 0) + (minutes || 0) / 60;
}

function create(call: Call): object {
  const { account, user } = call;
  const sent = fields(call.body['time_entry']);
  const errors = timeEntryErrors(account, sent);
  if (errors) return { errors };

  const issue = issueOf(call);
  return timeEntryRecord(account, issue, addTimeEntry(account, issue, user, sent));
}

export const timeEntryRoutes: Routes = {
  'GET issues/:issue/time_entries': (call) => {
    const issue = issueOf(call);
    return [...issue.timeEntries].reverse().map((entry) => timeEntryRecord(call.account, issue, entry));
  },
  'POST issues/:issue/time_entries': (call) =>
    once(call, call.body['async_action_params'], () => create(call)),
};
