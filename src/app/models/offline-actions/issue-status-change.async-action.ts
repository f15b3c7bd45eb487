import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import type { TimeEntryParams } from '@app/models/time-entry-params';
import { AsyncActionBase, AsyncActionType, versionBefore } from './async-action.base';
import { IssueStatusChangeErrorCode } from './error-codes';
import type { IssueParameterEditAsyncAction } from './issue-parameter-edit.async-action';
import type { QueuedStatusFile } from './queued-action-file';

/** Wall-clock time in the account's zone. */
export interface DelayTo {
  /** "YYYY-MM-DD" */
  date: string;
  /** "HH" */
  hour: string;
  /** "mm" */
  minute: string;
}

/** An empty text means nobody. Without a choice the assignee stays. */
export interface ChosenAssignee {
  id: number | '';
  name?: string;
  avatar_url?: string | null;
}

/** What the agent has entered in the status form. */
export interface StatusChangeFormData {
  issueSequentialId: number;
  issueTitle: string;
  status: IssueStatus;
  /** The status's number. */
  statusId: number;
  comment?: string | null;
  isPublic: boolean;
  isAsync: boolean;
  /** Values by code. */
  customParameters: Record<string, unknown>;
  /** The same when the form opened. It tells what the agent has changed. */
  openedParameters?: Record<string, unknown> | null;
  attachments: QueuedStatusFile[];
  activitySource: ActivitySource;
  delayTo?: DelayTo | null;
  timeEntry?: TimeEntryParams | null;
  assignee?: ChosenAssignee | null;
  group?: ChosenAssignee | null;
}

type Messages = string[];

/** Why the server refused a status change. Only one of the fields is set. */
export interface StatusChangeErrors {
  base?: Messages;
  /** The server has carried out an earlier version with the same id. */
  earlier_version_sent?: true;
  delay_to?: Messages;
  /** By code. */
  custom_parameters?: Record<string, Messages>;
  validation_triggers_errors?: ValidationTriggersErrors;
}

export interface ValidationTriggersErrors {
  form_error?: Messages;
  /** By field; those of `custom_parameters` by code. */
  field_errors?: Record<string, Messages | Record<string, Messages>>;
}

export interface StatusChangeRetryDependencies {
  loader: { during<T>(work: () => Promise<T>): Promise<T> };
  issuesRepository: { getIssue(sequentialId: number): Promise<Issue | undefined> };
  openStatusModalUseCase: OpenStatusForm;
}

export interface OpenStatusForm {
  /** Returns the corrected action, a new object; nothing when the agent gave up. */
  execute(
    issue: Issue,
    status: IssueStatus,
    activitySource: ActivitySource,
    action: IssueStatusChangeAsyncAction,
  ): Promise<IssueStatusChangeAsyncAction | undefined>;
}

export class IssueStatusChangeAsyncAction extends AsyncActionBase implements StatusChangeFormData {
  readonly type = AsyncActionType.ISSUE_STATUS_CHANGE;

  status!: IssueStatus;
  statusId!: number;
  comment?: string | null;
  isPublic!: boolean;
  /** Always true, so it is not stored. */
  isAsync!: boolean;
  customParameters!: Record<string, unknown>;
  openedParameters?: Record<string, unknown> | null;
  attachments!: QueuedStatusFile[];
  activitySource!: ActivitySource;
  delayTo?: DelayTo | null;
  timeEntry?: TimeEntryParams | null;
  assignee?: ChosenAssignee | null;
  group?: ChosenAssignee | null;
  errors?: StatusChangeErrors | null;

  /** Edits of its parameters that the server may lack: those that the form has shown, and later ones. Not stored. */
  unsentEdits?: readonly IssueParameterEditAsyncAction[];

  override get canResolveForRetry(): boolean {
    return this.errorCode === IssueStatusChangeErrorCode.ISSUE_STATUS_CHANGE_VALIDATION_ERROR;
  }

  override async resolveForRetry({
    loader,
    issuesRepository,
    openStatusModalUseCase,
  }: StatusChangeRetryDependencies): Promise<IssueStatusChangeAsyncAction | undefined> {
    const issue = await loader.during(() => issuesRepository.getIssue(this.issueSequentialId));
    return issue && openStatusModalUseCase.execute(issue, this.status, this.activitySource, this);
  }

  /**
   * A corrected change keeps its id, since the server carries out only one change of an id. It gets a new id when the
   * server has refused or carried out the earlier one.
   */
  inPlaceOf(previous: IssueStatusChangeAsyncAction): this {
    const { id, mayHaveArrived, canResolveForRetry, errors } = previous;
    const isRefused = canResolveForRetry && !mayHaveArrived;
    const isAnother = isRefused || errors?.earlier_version_sent;
    return isAnother ? this : this.with({ id, earlierVersion: versionBefore(previous) } as Partial<this>);
  }

  /** Whether the form has shown this edit of the ticket's parameters, so that the change contains it. */
  contains(edit: IssueParameterEditAsyncAction): boolean {
    return this.hasParameterOf(edit) && edit.createdAt <= this.createdAt;
  }

  /**
   * Takes over an edit that is sent by itself. An older value would undo it, and as an own change of the form it would undo
   * what others make of it later.
   */
  withEdit(edit: IssueParameterEditAsyncAction): this {
    const { code, value } = edit;
    const { customParameters, openedParameters } = this;
    // Of a list only the entries are sent that the form has changed.
    if (!this.hasParameterOf(edit) || (openedParameters && Array.isArray(value))) return this;
    return this.with({
      customParameters: this.contains(edit) ? customParameters : { ...customParameters, [code]: value },
      openedParameters: openedParameters && { ...openedParameters, [code]: value },
    } as Partial<this>);
  }

  initializeFromStatusForm(data: StatusChangeFormData): this {
    this.initDefaults();
    return Object.assign(this, data);
  }

  hasParameterOf({ issueSequentialId, code }: IssueParameterEditAsyncAction): boolean {
    return issueSequentialId === this.issueSequentialId && code in this.customParameters;
  }
}
