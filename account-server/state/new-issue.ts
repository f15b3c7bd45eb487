import moment from 'moment-timezone';
import type { Account } from './account';
import type { Issue } from './issues';

type Essentials = Pick<Issue, 'title' | 'description' | 'typeId' | 'priorityId'>;

/** Adds a ticket; whatever is not given starts empty, the deadline follows from the priority. */
export function newIssue(account: Account, given: Essentials & Partial<Issue>): Issue {
  const createdAt = given.createdAt ?? account.time();
  return account.issues.add({
    statusId: account.statusWithCode('opened').id,
    companyId: null,
    contactId: null,
    aimId: null,
    agreementId: null,
    equipmentIds: [],
    assigneeId: null,
    groupId: null,
    coexecutors: [],
    observerIds: [],
    observerGroupIds: [],
    contactObserverIds: [],
    authorId: null,
    parentId: null,
    createdAt,
    changedAt: createdAt,
    deadlineAt: deadlineFor(account, given.priorityId, createdAt),
    automaticDeadline: true,
    plannedReactionAt: account.time(moment(createdAt).add(1, 'hour')),
    reactedAt: null,
    startUntil: null,
    plannedHours: null,
    delayedTo: null,
    completedAt: null,
    withoutAnswer: false,
    rate: null,
    parameters: {},
    history: [],
    files: [],
    timeEntries: [],
    checkList: [],
    extras: {},
    ...given,
  });
}

export function deadlineFor(account: Account, priorityId: number, from: string): string | null {
  const hours = account.priorities.withId(priorityId)?.hours;
  return hours ? account.time(moment(from).add(hours, 'hours')) : null;
}
