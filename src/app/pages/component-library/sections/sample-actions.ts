import { inject, Injectable, signal } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { flattenChecklistTree } from '@app/core/shared/check-list-tree';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import type { CheckListItem } from '@app/models/check-list-item';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { CommentCreateAsyncAction } from '@app/models/offline-actions/comment-create.async-action';
import { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import { moment } from '@kit/dates/moment';

interface Ticket {
  issue: Issue;
  statuses: IssueStatus[];
  points: CheckListItem[];
}

const numberAndTitle = ({ issue }: Ticket) => ({
  issueSequentialId: issue.sequential_id,
  issueTitle: issue.title,
});

/** Makes the same actions as the forms of a ticket. It needs a network only to load the ticket. */
@Injectable({ providedIn: 'root' })
export class SampleActions {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  private readonly statusesRepository = inject(StatusesRepository);
  private readonly currentUserProvider = inject(CurrentUserProvider);

  readonly ticket = signal<Ticket | undefined>(undefined);

  async loadTicket(issueNumber: number): Promise<void> {
    const issue = await this.issuesRepository.getIssue(issueNumber);
    const { value: statuses } = await this.statusesRepository.getStatuses(issueNumber);
    const items = await this.checkListItemsRepository.getCheckListItems(issueNumber);
    const points = flattenChecklistTree(items).filter(isOpenPoint);
    this.ticket.set(issue && { issue, statuses: statuses ?? [], points });
  }

  create(type: AsyncActionType, ticket: Ticket, text: string): AsyncAction {
    switch (type) {
      case AsyncActionType.COMMENT_CREATE:
        return this.comment(ticket, text);
      case AsyncActionType.CHECKLIST_ITEM_CHECK:
        return check(ticket);
      case AsyncActionType.TIME_ENTRY_CREATE:
        return timeEntry(ticket, text);
      case AsyncActionType.ISSUE_PARAMETER_EDIT:
        return parameterEdit(ticket, text);
      case AsyncActionType.ISSUE_STATUS_CHANGE:
        return statusChange(ticket, text);
    }
  }

  private comment(ticket: Ticket, content: string): AsyncAction {
    const { id, sequential_id: sequentialId, name: fullName } = this.currentUserProvider.user!;
    return new CommentCreateAsyncAction().initializeFromComment({
      ...numberAndTitle(ticket),
      content,
      isPublic: true,
      sendToPartner: false,
      publicForPartner: false,
      files: [],
      author: { id, sequentialId, fullName, type: 'Employee', isCurrentUser: true },
    });
  }
}

function isOpenPoint({ item_type, checked }: CheckListItem): boolean {
  return item_type === 'point' && !checked;
}

function check(ticket: Ticket): AsyncAction {
  const [point] = ticket.points;
  return new ChecklistItemCheckAsyncAction().initializeFromChecklistItem({
    ...numberAndTitle(ticket),
    itemId: point.id,
    name: point.name ?? '',
    activitySource: 'mobile_card',
  });
}

function timeEntry(ticket: Ticket, comment: string): AsyncAction {
  return new TimeEntryCreateAsyncAction().initializeFromTimeEntry({
    ...numberAndTitle(ticket),
    formattedSpentTime: '1:30',
    loggedAt: moment().subtract(1, 'day').format('YYYY/MM/DD HH:mm'),
    comment,
    customParameters: [],
  });
}

function parameterEdit(ticket: Ticket, value: string): AsyncAction {
  const parameter = ticket.issue.parameters.find(({ field_type }) => field_type === 'ftstring')!;
  const { name, code, field_type: fieldType, value: oldValue } = parameter;
  return new IssueParameterEditAsyncAction().initializeFromParameter({
    ...numberAndTitle(ticket),
    name,
    code,
    fieldType,
    value,
    oldValue,
  });
}

function statusChange(ticket: Ticket, comment: string): AsyncAction {
  const [status] = ticket.statuses;
  return new IssueStatusChangeAsyncAction().initializeFromStatusForm({
    ...numberAndTitle(ticket),
    status,
    statusId: status.sequential_id,
    comment,
    isPublic: true,
    isAsync: true,
    customParameters: {},
    attachments: [],
    activitySource: 'mobile_card',
  });
}
