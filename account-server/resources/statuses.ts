import moment from 'moment-timezone';
import type { Call, Routes } from '../http/routes';
import { fields, type Fields, flag, idOrNone, list, number, text } from '../http/values';
import { checkListItem, openRequiredPoints } from '../present/check-list';
import { issueStatus } from '../present/issue';
import { customParameter } from '../present/parameters';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import { addComment } from '../state/history';
import type { Issue, Status } from '../state/issues';
import { issueOf, wholeIssue } from './issues';
import { once } from './once';
import { addTimeEntry, timeEntryErrors } from './time-entries';
import { takeUploaded } from './uploads';

const FINISHED = ['completed', 'closed', 'declined'];

const REQUIRED: Text = ['Заполните это поле', 'Fill in this field'];
const NOT_ALLOWED: Text = ['Статус заявки уже изменился', 'The status of the ticket has changed meanwhile'];
const OPEN_POINTS: Text = [
  'Выполните обязательные пункты чек-листа',
  'Do the required points of the check list',
];
const IN_PAST: Text = ['Выберите время в будущем', 'Choose a time in the future'];

function nextStatuses(account: Account, issue: Issue): Status[] {
  const current = account.statuses.withId(issue.statusId);
  return (current?.next ?? []).map((code) => account.statusWithCode(code));
}

/** The form for a status. Both versions of the request use it. */
function formOf(account: Account, issue: Issue, status: Status) {
  const { parameters, attachments, timeEntry, assignee } = status.form;
  return {
    parameters: account.issueParameters
      .filter(({ code }) => parameters.includes(code))
      .map((definition) => customParameter(account, definition, issue.parameters[definition.code])),
    showAttachments: attachments !== 'hidden',
    attachmentsRequired: attachments === 'required',
    showTimeEntry: timeEntry !== 'hidden',
    timeEntryRequired: timeEntry === 'required',
    showAssignee: assignee !== 'hidden',
    assigneeRequired: assignee === 'required',
    checkListIsFilled: !openRequiredPoints(issue, status).length,
  };
}

function onlineForm(account: Account, issue: Issue, status: Status) {
  const form = formOf(account, issue, status);
  return {
    parameters: form.parameters,
    show_attachments_widget: form.showAttachments,
    attachments_required: form.attachmentsRequired,
    show_time_entry_widget: form.showTimeEntry,
    time_entry_required: form.timeEntryRequired,
    show_assignee_widget: form.showAssignee,
    assignee_required: form.assigneeRequired,
    check_list_is_filled: form.checkListIsFilled,
  };
}

function storedForm(account: Account, issue: Issue, status: Status) {
  const { showAttachments, showTimeEntry, showAssignee, ...form } = formOf(account, issue, status);
  return {
    status: {
      id: status.id,
      sequentialId: status.number,
      code: status.code,
      name: status.name,
      color: status.color,
      commentRequired: status.commentRequired,
      buttonName: status.buttonName,
      keepDeadline: status.keepDeadline,
    },
    issueSequentialId: issue.number,
    ...form,
    showAttachmentsWidget: showAttachments,
    showTimeEntryWidget: showTimeEntry,
    showAssigneeWidget: showAssignee,
  };
}

function delayOf(account: Account, sent: Fields): string | null {
  const { date, hour, minute } = fields(sent['delay_to']);
  return date ? account.typedTime(`${text(date)} ${text(hour)}:${text(minute)}`, 'YYYY-MM-DD HH:mm') : null;
}

function fieldErrors(account: Account, status: Status, sent: Fields): Fields {
  const missing = [account.say(REQUIRED)];
  const parameters = fields(sent['custom_parameters']);
  const empty = account.issueParameters.filter(
    ({ code, required }) =>
      required && status.form.parameters.includes(code) && !list(parameters[code]).length,
  );
  const delay = delayOf(account, sent);
  const isTimeWrong = sent['time_entry'] && timeEntryErrors(account, fields(sent['time_entry']));
  return {
    ...(empty.length && { custom_parameters: Object.fromEntries(empty.map(({ code }) => [code, missing])) }),
    ...(status.commentRequired && !text(sent['comment']) && { comment: missing }),
    ...(status.form.timeEntry === 'required' && !sent['time_entry'] && { time_entry: missing }),
    ...(isTimeWrong ? { time_entry: Object.values(isTimeWrong) } : {}),
    ...(status.code === 'delayed' && !delay && { delay_to: missing }),
    ...(delay && moment(delay).isBefore() && { delay_to: [account.say(IN_PAST)] }),
  };
}

function errorsOf(account: Account, issue: Issue, status: Status, sent: Fields): Fields | undefined {
  if (!nextStatuses(account, issue).includes(status)) return { base: [account.say(NOT_ALLOWED)] };
  if (openRequiredPoints(issue, status).length) return { base: [account.say(OPEN_POINTS)] };

  const wrong = fieldErrors(account, status, sent);
  return Object.keys(wrong).length ? { validation_triggers_errors: { field_errors: wrong } } : undefined;
}

function change(call: Call, sent: Fields): object {
  const { account, user } = call;
  const issue = issueOf(call);
  const status = account.statuses.get(number(sent['status_id']) ?? 0);
  const errors = errorsOf(account, issue, status, sent);
  if (errors) return { errors };

  const attachments = Object.values(fields(sent['attachments'])).map(fields);
  const files = takeUploaded(
    account,
    attachments.map(({ id }) => Number(id)),
  );
  files.forEach((file, i) => (file.isPublic = flag(attachments[i]['is_public'])));
  const comment = text(sent['comment']);
  if (comment || files.length) {
    addComment(account, issue, user, { content: comment, isPublic: flag(sent['is_public']), files });
  }
  if (sent['time_entry']) addTimeEntry(account, issue, user, fields(sent['time_entry']));
  if ('assignee_id' in sent) issue.assigneeId = idOrNone(sent['assignee_id']);
  if ('group_id' in sent) issue.groupId = idOrNone(sent['group_id']);
  Object.assign(issue.parameters, fields(sent['custom_parameters']));
  issue.delayedTo = delayOf(account, sent);
  issue.statusId = status.id;
  issue.completedAt = FINISHED.includes(status.code) ? account.time() : null;
  issue.reactedAt ??= account.time();
  issue.withoutAnswer = false;
  return wholeIssue(call);
}

export const statusRoutes: Routes = {
  'GET issues/:issue/statuses': (call) => nextStatuses(call.account, issueOf(call)).map(issueStatus),

  'GET issues/:issue/statuses/new': (call) => {
    const status = call.account.statuses.get(text(call.query['status_id']));
    return onlineForm(call.account, issueOf(call), status);
  },

  'GET issues/:issue/statuses/preloads': (call) => {
    const issue = issueOf(call);
    return nextStatuses(call.account, issue).map((status) => storedForm(call.account, issue, status));
  },

  'GET issues/:issue/statuses/:status/check_lists/required_items': (call) => {
    const issue = issueOf(call);
    const status = call.account.statuses.get(call.params['status']);
    const wanted = new Set(openRequiredPoints(issue, status));
    return issue.checkList.flatMap((item) => checkListItem(call, issue, item, wanted));
  },

  'POST issues/:issue/statuses': (call) => {
    const sent = fields(call.body['status']);
    return once(call, sent['async_action_params'], () => change(call, sent));
  },
};
