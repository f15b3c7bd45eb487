import type { Random } from '../../../../account-server/seed/random';
import { ChecklistItemCheckAsyncAction } from './checklist-item-check.async-action';
import { CommentCreateAsyncAction } from './comment-create.async-action';
import { IssueParameterEditAsyncAction } from './issue-parameter-edit.async-action';
import { IssueStatusChangeAsyncAction } from './issue-status-change.async-action';
import type { QueuedActionFile } from './queued-action-file';
import { TimeEntryCreateAsyncAction } from './time-entry-create.async-action';
import type { FileInfo } from '@kit/attachments/attachment-upload';

/** A ticket as the agent who works on it sees it. */
export interface Ticket {
  number: number;
  /** Where the agent's latest change leads. */
  status: string;
  /** Points of the check list that nobody has checked. */
  points: number[];
}

const STATUSES = ['opened', 'accepted', 'in_progress', 'delayed', 'completed', 'closed', 'declined'];
/** A way through the statuses that asks for nothing but a comment and a date. */
const NEXT: Record<string, string> = {
  opened: 'accepted',
  accepted: 'in_progress',
  in_progress: 'delayed',
  delayed: 'in_progress',
  completed: 'opened',
  closed: 'opened',
  declined: 'opened',
};

const of = ({ number }: Ticket) => ({ issueSequentialId: number, issueTitle: `Ticket ${number}` });

export function comment(
  ticket: Ticket,
  content: string,
  files: QueuedActionFile[],
): CommentCreateAsyncAction {
  return new CommentCreateAsyncAction().initializeFromComment({
    ...of(ticket),
    content,
    isPublic: true,
    sendToPartner: false,
    publicForPartner: false,
    files: files.map((entry) => ({ ...entry, historyEventAttachment: attachmentOf(entry) })),
    author: { id: 1, sequentialId: 1, fullName: 'Ann', type: 'Employee', isCurrentUser: true },
  });
}

const attachmentOf = ({ file }: QueuedActionFile) => ({
  fileName: file!.name,
  isImage: false,
  isPublic: true,
  size: file!.size,
  contentType: file!.type,
});

export function check(ticket: Ticket, itemId = 3): ChecklistItemCheckAsyncAction {
  return new ChecklistItemCheckAsyncAction().initializeFromChecklistItem({
    ...of(ticket),
    itemId,
    name: 'Point',
    activitySource: 'mobile_card',
  });
}

export function timeEntry(ticket: Ticket, text: string): TimeEntryCreateAsyncAction {
  return new TimeEntryCreateAsyncAction().initializeFromTimeEntry({
    ...of(ticket),
    formattedSpentTime: '0:45',
    loggedAt: '2024/03/05 12:00',
    comment: text,
    customParameters: [{ code: 'work_kind', name: 'Kind of work', field_type: 'ftselect', value: 'Travel' }],
  });
}

export function parameterEdit(ticket: Ticket, value: string): IssueParameterEditAsyncAction {
  return new IssueParameterEditAsyncAction().initializeFromParameter({
    ...of(ticket),
    ...{ name: 'Way in', code: 'way_in', fieldType: 'ftstring', value, oldValue: null },
  });
}

export function statusChange(
  ticket: Ticket,
  text: string,
  attachments: QueuedActionFile[],
): IssueStatusChangeAsyncAction {
  ticket.status = NEXT[ticket.status];
  const number = STATUSES.indexOf(ticket.status) + 1;
  return new IssueStatusChangeAsyncAction().initializeFromStatusForm({
    ...of(ticket),
    status: { id: 0, sequential_id: number, code: ticket.status } as IssueStatusChangeAsyncAction['status'],
    statusId: number,
    comment: text,
    isPublic: true,
    isAsync: true,
    customParameters: {},
    attachments: attachments.map((attachment) => ({ ...attachment, isPublic: true })),
    activitySource: 'mobile_card',
    ...(ticket.status === 'delayed' && { delayTo: { date: '2099-01-01', hour: '10', minute: '00' } }),
  });
}

/** Files as they come from the camera: many of them have the same name. */
export function pickedFiles(random: Random, content: string): FileInfo[] {
  return Array.from({ length: random.below(4) }, (_, index) => {
    const name = random.pick(['photo.pdf', 'Акт работ №1.pdf', '1712345678901_scan.pdf']);
    const fileInstance = new File([`${content}, file ${index}`], name, { type: 'application/pdf' });
    const { size, type } = fileInstance;
    return { name, size, type, fileInstance, isTooBig: false, optimizedBlob: null, previewUrl: '' };
  });
}
