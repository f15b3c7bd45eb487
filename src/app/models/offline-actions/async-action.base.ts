import type { Issue } from '@app/models/issue';

/** The values are stored on the phone, so they can't be changed. */
export enum AsyncActionType {
  COMMENT_CREATE = 'comment_create',
  CHECKLIST_ITEM_CHECK = 'checklist_item_check',
  TIME_ENTRY_CREATE = 'time_entry_create',
  ISSUE_PARAMETER_EDIT = 'issue_parameter_edit',
  ISSUE_STATUS_CHANGE = 'issue_status_change',
}

/** The values are stored on the phone, so they can't be changed. */
export enum AsyncActionState {
  QUEUED = 'queued',
  IN_PROGRESS = 'in_progress',
  /** The network was lost during an upload. */
  PAUSED = 'paused',
  SUCCESS = 'success',
  /** Waits for the agent. `errorCode` says why. */
  ERROR = 'error',
}

/** "perhaps-sent" when nobody knows: with a full disk the phone can't note that an action was sent. */
export type EarlierVersion = 'unsent' | 'perhaps-sent';

/**
 * A change of a ticket that can be made without a network. It holds everything that its request needs.
 *
 * An action is never changed in place, since screens and runs keep the object that they got. `with` returns a changed
 * one.
 */
export abstract class AsyncActionBase {
  abstract readonly type: AsyncActionType;

  /** The server knows repeated requests by it. */
  id!: string;
  state!: AsyncActionState;
  createdAt!: Date;
  /** When the latest try ended. */
  finishedAt!: Date | null;
  issueSequentialId!: number;
  issueTitle!: string;
  errorCode?: string | null;
  /**
   * What became of the version that this one has replaced under the same id. Cleared when this one has been sent and
   * the earlier one never was.
   */
  earlierVersion?: EarlierVersion;

  /** Keeps the app awake in the background while the action is sent. Not stored. */
  taskId?: string;
  /** The ticket as the server has changed it. Not stored. */
  executeResult?: { updatedIssue: Issue };
  /** Stops the running request. Not stored. */
  abortController!: AbortController;

  /** Whether the agent must correct the action in its form before it is sent again. */
  get canResolveForRetry(): boolean {
    return false;
  }

  /**
   * Whether the server may have carried out the action although no answer came. A refusal of a later version says
   * nothing of an earlier one, which may still have been on its way.
   */
  get mayHaveArrived(): boolean {
    const hasRun = this.state === AsyncActionState.IN_PROGRESS || !!this.finishedAt || !!this.errorCode;
    return this.earlierVersion === 'perhaps-sent' || (hasRun && !this.canResolveForRetry);
  }

  /** Opens the action's form and returns the corrected action; nothing when the agent gave up. */
  resolveForRetry(_dependencies?: unknown): Promise<AsyncActionBase | undefined> {
    return Promise.resolve(undefined);
  }

  with(changes: Partial<this>): this {
    return Object.assign(Object.create(Object.getPrototypeOf(this) as object) as this, this, changes);
  }

  /** The same action, ready to be sent again. */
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
