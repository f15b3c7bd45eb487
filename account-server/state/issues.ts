import type { Row } from './table';

export interface Status extends Row {
  code: string;
  name: string;
  buttonName: string;
  color: string;
  commentRequired: boolean;
  keepDeadline: boolean;
  /** Codes of the statuses that may follow. */
  next: string[];
  /** What the agent fills in on the way to this status. */
  form: StatusForm;
}

export interface StatusForm {
  /** Codes of the custom parameters that it asks for. */
  parameters: string[];
  attachments: Widget;
  timeEntry: Widget;
  assignee: Widget;
}

export type Widget = 'hidden' | 'shown' | 'required';

export interface Priority extends Row {
  name: string;
  color: string;
  position: number;
  /** Hours from the creation to the deadline; without them a ticket has none. */
  hours: number | null;
}

export interface WorkTypeGroup extends Row {
  name: string;
}

export interface WorkType extends Row {
  name: string;
  parentId: number | null;
  /** Only colleagues see tickets of such a type. */
  inner: boolean;
  groupId: number | null;
}

export interface Coexecutor {
  id: number;
  userId: number;
  groupId: number | null;
}

export interface StoredFile extends Row {
  fileName: string;
  contentType: string;
  bytes: Buffer;
  description: string;
  isPublic: boolean;
  createdAt: string;
  checkListItemName?: string;
}

export interface HistoryEvent {
  id: number;
  type: string;
  content: string;
  createdAt: string;
  isPublic: boolean;
  sendToPartner: boolean;
  authorId: number | null;
  files: StoredFile[];
}

export interface TimeEntry {
  id: number;
  hours: number;
  comment: string;
  loggedAt: string;
  employeeId: number;
  parameters: Record<string, unknown>;
}

export interface CheckListParameter {
  id: number;
  kind: 'text' | 'string' | 'quantity' | 'files';
  name: string;
  required: boolean;
  value: unknown;
}

export interface CheckListOption {
  id: number;
  kind: 'success' | 'failed';
  label: string;
}

export interface CheckListItem {
  id: number;
  kind: 'point' | 'header';
  name: string;
  required: boolean;
  /** Ids of the statuses that can't be left, or reached, before the point is done. */
  requiredFrom: number[];
  requiredTo: number[];
  visibleForClients: boolean;
  plannedHours: number | null;
  checked: boolean;
  checkedBy: string | null;
  checkedAt: string | null;
  result: 'success' | 'failed' | null;
  options: CheckListOption[];
  parameters: CheckListParameter[];
  children: CheckListItem[];
}

export interface CheckListTemplate extends Row {
  name: string;
  groupId: number;
  items: CheckListItem[];
}

export interface Issue extends Row {
  title: string;
  description: string;
  typeId: number;
  priorityId: number;
  statusId: number;
  companyId: number | null;
  contactId: number | null;
  aimId: number | null;
  agreementId: number | null;
  equipmentIds: number[];
  assigneeId: number | null;
  groupId: number | null;
  coexecutors: Coexecutor[];
  observerIds: number[];
  observerGroupIds: number[];
  contactObserverIds: number[];
  authorId: number | null;
  parentId: number | null;
  createdAt: string;
  changedAt: string;
  deadlineAt: string | null;
  automaticDeadline: boolean;
  plannedReactionAt: string | null;
  reactedAt: string | null;
  startUntil: string | null;
  plannedHours: number | null;
  delayedTo: string | null;
  completedAt: string | null;
  withoutAnswer: boolean;
  rate: 'good' | 'normal' | 'bad' | null;
  parameters: Record<string, unknown>;
  history: HistoryEvent[];
  files: StoredFile[];
  timeEntries: TimeEntry[];
  checkList: CheckListItem[];
  /** Set on tickets that take part in something rare: a partner's work, a repetition. */
  extras: Record<string, unknown>;
}
