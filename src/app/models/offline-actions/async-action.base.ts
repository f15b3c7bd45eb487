import type { Issue } from '@app/models/issue';

/** The values are stored. */
export enum AsyncActionType {
  COMMENT_CREATE = 'comment_create',
  CHECKLIST_ITEM_CHECK = 'checklist_item_check',
  TIME_ENTRY_CREATE = 'time_entry_create',
  ISSUE_PARAMETER_EDIT = 'issue_parameter_edit',
  ISSUE_STATUS_CHANGE = 'issue_status_change',
}

/** The values are stored. */
export enum AsyncActionState {
  QUEUED = 'queued',
  IN_PROGRESS = 'in_progress',
  /** The network went away during an upload. */
  PAUSED = 'paused',
  SUCCESS = 'success',
  /** Waits for the agent; `errorCode` says why. */
  ERROR = 'error',
}

/** A full disk takes no notes, so the server may have one that counts as unsent. */
export type EarlierVersion = 'unsent' | 'perhaps-sent';

/**
 * A change of a ticket that needs no network to be made. The record holds all that the request will need.
 *
 * A record that the queue has is never changed, only replaced by the answer of `with`: screens and runs hold
 * on to the one they got.
 */
export abstract class AsyncActionBase {
  abstract readonly type: AsyncActionType;

  /** Also tells the server which requests are repeats. */
  id!: string;
  state!: AsyncActionState;
  createdAt!: Date;
  /** When the latest run ended. */
  finishedAt!: Date | null;
  issueSequentialId!: number;
  issueTitle!: string;
  errorCode?: string | null;
  /** The version, under the same id, whose place this one took. Nothing once this one has been sent over an unsent one. */
  earlierVersion?: EarlierVersion;

  /** Holds the current run while the app is in the background. Not stored. */
  taskId?: string;
  /** What the server made of the ticket. Not stored. */
  executeResult?: { updatedIssue: Issue };
  /** Aborting it ends the run. Not stored. */
  abortController!: AbortController;

  /** Whether the agent has to correct the action in its form before it can be sent again. */
  get canResolveForRetry(): boolean {
    return false;
  }

  /**
   * Whether the server may have carried it out, though nobody heard of it. That it refused a later version says nothing
   * of an earlier one, which may still have been on its way.
   */
  get mayHaveArrived(): boolean {
    const hasRun = this.state === AsyncActionState.IN_PROGRESS || !!this.finishedAt || !!this.errorCode;
    return this.earlierVersion === 'perhaps-sent' || (hasRun && !this.canResolveForRetry);
  }

  /** Opens the action's form and answers the corrected action; nothing when the agent gave up. */
  resolveForRetry(_dependencies?: unknown): Promise<AsyncActionBase | undefined> {
    return Promise.resolve(undefined);
  }

  with(changes: Partial<this>): this {
    return Object.assign(Object.create(Object.getPrototypeOf(this) as object) as this, this, changes);
  }

  /** The action as it was, ready for another run. */
  again(): this {
    const isInterrupted = this.state === AsyncActionState.IN_PROGRESS;
    return isInterrupted
      ? this.with({ state: AsyncActionState.QUEUED, finishedAt: new Date() } as Partial<this>)
      : this;
  }

  protected initDefaults(): void {
    this.id = crypto.randomUUID();
    this.state = AsyncActionState.QUEUED;
    this.createdAt = new Date();
    this.finishedAt = null;
    this.abortController = new AbortController();
  }
}

export const versionBefore = ({ mayHaveArrived }: AsyncActionBase): EarlierVersion =>
  mayHaveArrived ? 'perhaps-sent' : 'unsent';
