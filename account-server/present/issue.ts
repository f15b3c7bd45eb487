import type { Account } from '../state/account';
import type { Issue, Status } from '../state/issues';
import { points } from './check-list';
import { agreementReference, aimReference, companyReference, contactReference } from './clients';
import { equipmentTree } from './equipment';
import { customParameter } from './parameters';
import { employeeReference, groupReference } from './people';

export function issueStatus(status: Status | undefined) {
  return (
    status && {
      id: status.id,
      sequential_id: status.number,
      code: status.code,
      name: status.name,
      color: status.color,
      comment_required: status.commentRequired,
      button_name: status.buttonName,
      keep_deadline: status.keepDeadline,
    }
  );
}

export const coexecutorRecords = (account: Account, { coexecutors }: Issue) =>
  coexecutors.map(({ id, userId, groupId }) => ({
    id,
    user: employeeReference(account.employees.withId(userId)),
    group: groupReference(account, groupId) ?? null,
  }));

/** The whole ticket: lists, cards and the answers to changes all carry it in this one form. */
export function issueRecord(account: Account, issue: Issue) {
  return {
    id: issue.id,
    sequential_id: issue.number,
    title: issue.title,
    description: issue.description,
    created_at: issue.createdAt,
    ...work(account, issue),
    ...people(account, issue),
    ...client(account, issue),
    ...times(issue),
    ...counts(account, issue),
    parameters: account.issueParameters
      .filter(({ typeIds }) => typeIds.includes(issue.typeId))
      .map((definition) => customParameter(account, definition, issue.parameters[definition.code])),
    ...extras(account, issue),
  };
}

function work(account: Account, issue: Issue) {
  const type = account.workTypes.withId(issue.typeId);
  const priority = account.priorities.withId(issue.priorityId);
  return {
    is_inner: type?.inner ?? false,
    type: { id: issue.typeId, name: type?.name, inner: type?.inner },
    work_type_id: issue.typeId,
    priority: { id: issue.priorityId, name: priority?.name, color: priority?.color },
    priority_id: issue.priorityId,
    status: issueStatus(account.statuses.withId(issue.statusId)),
    rate: issue.rate,
  };
}

function people(account: Account, issue: Issue) {
  const author = account.employees.withId(issue.authorId) ?? account.contacts.withId(issue.contactId);
  const observers = account.employees.withIds(issue.observerIds);
  const card = author && {
    id: author.id,
    name: author.name,
    avatar_url: 'avatarUrl' in author ? author.avatarUrl : null,
    type: 'avatarUrl' in author ? 'Employee' : 'Contact',
  };
  return {
    author: card ?? null,
    author_card: card
      ? { ...card, position: author?.position, email: author?.email, phone: author?.phone }
      : null,
    assignee: employeeReference(account.employees.withId(issue.assigneeId)) ?? null,
    assignee_id: issue.assigneeId,
    group: groupReference(account, issue.groupId) ?? null,
    group_id: issue.groupId,
    coexecutors: coexecutorRecords(account, issue),
    observers: observers.map(employeeReference),
    observers_ids: issue.observerIds,
    observer_groups: issue.observerGroupIds.map((id) => groupReference(account, id)),
    observer_groups_ids: issue.observerGroupIds,
    contact_observers: issue.contactObserverIds.map((id) => contactReference(account, id)),
    mentioned_users_ids: [],
    mentioned_groups_ids: [],
  };
}

/** The position of the service aim, or that of the client. */
export const placeOfIssue = (account: Account, { aimId, companyId }: Issue) =>
  account.aims.withId(aimId) ?? account.companies.withId(companyId);

function client(account: Account, issue: Issue) {
  const place = placeOfIssue(account, issue);
  return {
    company: companyReference(account, issue.companyId),
    company_id: issue.companyId,
    contact: contactReference(account, issue.contactId),
    contact_id: issue.contactId,
    agreement: agreementReference(account, issue.agreementId),
    maintenance_entity: aimReference(account, issue.aimId),
    equipments: equipmentTree(account, issue.equipmentIds),
    equipments_total: issue.equipmentIds.length,
    address: place?.address ?? null,
    address_coordinates: place?.position ?? null,
  };
}

function times(issue: Issue) {
  const left =
    issue.deadlineAt === null ? null : Math.round((Date.parse(issue.deadlineAt) - Date.now()) / 1000);
  const isOpen = issue.completedAt === null;
  return {
    deadline_at: issue.deadlineAt,
    automatic_deadline: issue.automaticDeadline,
    seconds_to_deadline: isOpen ? left : null,
    formal_seconds_to_deadline: isOpen ? left : null,
    is_overdue: isOpen && left !== null && left < 0,
    planned_reaction_at: issue.plannedReactionAt,
    reacted_at: issue.reactedAt,
    start_execution_until: issue.startUntil,
    start_execution_until_for_sort: issue.startUntil,
    planned_execution_in_hours: issue.plannedHours,
    delayed_to: issue.delayedTo,
    completed_at: issue.completedAt,
  };
}

function counts(account: Account, issue: Issue) {
  const steps = points(issue.checkList);
  return {
    without_answer: issue.withoutAnswer,
    comments_count: issue.history.filter(({ type }) => type === 'AddCommentEvent').length,
    history_events_count: issue.history.length,
    attachments_count: issue.files.length,
    services_count: account.serviceLines.rows.filter(({ issueId }) => issueId === issue.id).length,
    spent_time_total: issue.timeEntries.reduce((total, { hours }) => total + hours, 0),
    nested_issues_count: account.issues.rows.filter(({ parentId }) => parentId === issue.id).length,
    printed_forms_count: 2,
    has_check_list_items: issue.checkList.length > 0,
    check_list_progress: steps.length
      ? {
          totalCount: steps.length,
          checkedCount: steps.filter(({ checked }) => checked).length,
          failedCount: steps.filter(({ result }) => result === 'failed').length,
        }
      : null,
  };
}

function extras(account: Account, issue: Issue) {
  const parent = account.issues.withId(issue.parentId);
  return {
    parent: parent ? { sequential_id: parent.number, title: parent.title } : null,
    documents_count: account.documents.rows.filter(({ issueId }) => issueId === issue.id).length,
    can_show_documents_list: true,
    client_info_available_for_partner: false,
    partner_issues_ids: [],
    partner_issue: null,
    can_send_issue_to_partner: false,
    can_set_public_for_partner: false,
    repeat_at: null,
    repeat_period_type: null,
    repeat_period: null,
    repeated_from_issue: null,
    repeated_to_issue: null,
    copy_checklist_from_previous: false,
    ...issue.extras,
  };
}
