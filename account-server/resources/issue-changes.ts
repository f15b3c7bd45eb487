import { Refusal } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, type Fields, flag, idOrNone, number, numbers, text } from '../http/values';
import { coexecutorRecords, issueRecord } from '../present/issue';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import type { Issue } from '../state/issues';
import { deadlineFor } from '../state/new-issue';
import { issueOf, wholeIssue } from './issues';
import { once } from './once';

const TWICE: Text = ['Сотрудник уже соисполнитель', 'This person is a co-executor already'];

/** The fields of the ticket's relations; a key that is absent leaves the relation as it is. */
const RELATIONS: Record<
  string,
  'companyId' | 'contactId' | 'agreementId' | 'aimId' | 'assigneeId' | 'groupId'
> = {
  company_id: 'companyId',
  contact_id: 'contactId',
  agreement_id: 'agreementId',
  maintenance_entity_id: 'aimId',
  assignee_id: 'assigneeId',
  group_id: 'groupId',
};

/** Makes a handler that changes the ticket and answers with the whole ticket. */
const changing =
  (change: (issue: Issue, sent: Fields, call: Call) => void) =>
  (call: Call): object => {
    const issue = issueOf(call);
    change(issue, fields(call.body['issue']), call);
    issue.changedAt = call.account.time();
    // Somebody who loses access by this change still gets this answer.
    return issueRecord(call.account, issue);
  };

function changeRelations(issue: Issue, sent: Fields): void {
  for (const [key, name] of Object.entries(RELATIONS)) {
    if (key in sent) issue[name] = idOrNone(sent[key]);
  }
  if ('equipment_ids' in sent) issue.equipmentIds = numbers(sent['equipment_ids']);
}

/** Reads the date, hour and minute that the pickers send apart. */
function timeOf(account: Account, sent: unknown): string | null {
  const { date, hour, minute } = fields(sent);
  return date ? account.typedTime(`${text(date)} ${text(hour)}:${text(minute)}`) : null;
}

/** Reads "5 h 30 m" as five and a half. */
function hoursOf(typed: string): number | null {
  const [hours, minutes] = [/(\d+)\s*h/, /(\d+)\s*m/].map((part) => Number(part.exec(typed)?.[1] ?? 0));
  return hours + minutes / 60 || null;
}

export const issueChangeRoutes: Routes = {
  'PATCH issues/:issue/titles': (call) => {
    issueOf(call).title = text(call.body['title']);
    return wholeIssue(call);
  },
  'PATCH issues/:issue/descriptions': (call) => {
    issueOf(call).description = text(call.body['description']);
    return { success: true };
  },
  'PATCH issues/:issue/clients': changing(changeRelations),
  'PATCH issues/:issue/work_types': changing((issue, sent) => {
    issue.typeId = number(sent['work_type_id']) ?? issue.typeId;
  }),
  'PATCH issues/:issue/priorities': changing((issue, sent, { account }) => {
    issue.priorityId = number(sent['priority_id']) ?? issue.priorityId;
    if (issue.automaticDeadline) issue.deadlineAt = deadlineFor(account, issue.priorityId, issue.createdAt);
  }),
  'PATCH issues/:issue/deadline': changing((issue, sent, { account }) => {
    issue.deadlineAt = timeOf(account, sent['deadline_at']);
    issue.automaticDeadline = flag(sent['automatic_deadline']);
  }),
  'PATCH issues/:issue/execution_time': changing((issue, sent, { account }) => {
    if ('start_execution_until' in sent) issue.startUntil = timeOf(account, sent['start_execution_until']);
    if ('planned_execution_in_hours' in sent) {
      issue.plannedHours = hoursOf(text(sent['planned_execution_in_hours']));
    }
  }),

  'PATCH issues/:issue/assignees': changing((issue, sent, { user }) => {
    if (flag(sent['assign_to_current_user'])) issue.assigneeId = user.id;
    else changeRelations(issue, sent);
  }),
  'POST issues/:issue/observers/subscribes': changing((issue, _, { user }) => {
    if (!issue.observerIds.includes(user.id)) issue.observerIds.push(user.id);
  }),
  'DELETE issues/:issue/observers/subscribes': changing((issue, _, { user }) => {
    issue.observerIds = issue.observerIds.filter((id) => id !== user.id);
  }),
  'PATCH issues/:issue/observers': changing((issue, sent) => {
    issue.observerIds = numbers(sent['observer_ids']);
    issue.observerGroupIds = numbers(sent['observer_group_ids']);
    issue.contactObserverIds = numbers(sent['contact_observer_ids']);
  }),

  'POST issues/:issue/coexecutors': (call) => {
    const { account, body } = call;
    const issue = issueOf(call);
    const sent = fields(body['coexecutor']);
    const employee = account.employees.withId(number(sent['user_id']));
    if (!employee) throw new Refusal(422);
    if (issue.coexecutors.some(({ userId }) => userId === employee.id)) {
      return { coexecutors: coexecutorRecords(account, issue), errors: account.say(TWICE) };
    }
    issue.coexecutors.push({
      id: account.ids.next(),
      userId: employee.id,
      groupId: idOrNone(sent['group_id']),
    });
    return { coexecutors: coexecutorRecords(account, issue) };
  },
  'DELETE issues/:issue/coexecutors/:coexecutor': (call) => {
    const issue = issueOf(call);
    issue.coexecutors = issue.coexecutors.filter(({ id }) => id !== Number(call.params['coexecutor']));
    return { coexecutors: coexecutorRecords(call.account, issue) };
  },

  'PATCH issues/:issue/custom_parameters': (call) => {
    const sent = fields(call.body['issue']);
    const change = changing((issue) => Object.assign(issue.parameters, fields(sent['custom_parameters'])));
    return once(
      call,
      sent['async_action_params'],
      () => change(call),
      () => wholeIssue(call),
    );
  },
};
