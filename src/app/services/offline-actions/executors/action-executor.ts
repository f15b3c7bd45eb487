import { inject } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import type { ActionStream } from '@app/models/offline-actions/async-action';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import { type AsyncActionBase, AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { ActionFilesErrorCode } from '@app/models/offline-actions/error-codes';
import { DeviceBackgroundTask } from '@device/background-task/device-background-task';
import type { Outcome } from '@kit/http/outcome';
import { ActionFailure } from './action-failure';
import { ActionRun } from './action-run';

const PAUSING: readonly string[] = [ActionFilesErrorCode.FILE_UPLOAD_NETWORK_ERROR];

/** Sends the actions of one kind. The result stands in the last version of the action. */
export abstract class ActionExecutor<A extends AsyncActionBase> {
  private readonly backgroundTask = inject(DeviceBackgroundTask);
  private readonly errorTracker = inject(ErrorTrackerService);

  /** Resolves when the work has begun. It may end after the app has gone to the background. */
  async execute(action$: ActionStream<A>): Promise<void> {
    const run = new ActionRun(action$);
    const begun = this.backgroundTask.begin(() => void this.run(run, begun));
    try {
      await begun;
    } catch (error) {
      // The phone didn't give the app time in the background, so the work may be cut off there.
      this.errorTracker.sendError(error);
      void this.run(run);
    }
  }

  /**
   * The server may have carried out an action that the agent gave up after a lost answer. Shown on the phone, it is not
   * made a second time.
   */
  lookFor(action: A): Promise<void> {
    return this.followUp(() => this.loadResult(action));
  }

  /** The error code for a request without a usable answer. */
  protected abstract readonly requestErrorCode: string;

  /** Sends the action and returns what changes in it. Throws an `ActionFailure` if that fails. */
  protected abstract perform(run: ActionRun<A>): Promise<Partial<A> | void>;

  /** Sends the request and returns the server's answer. */
  protected async request<T>(
    run: ActionRun<A>,
    send: () => Promise<Outcome<ActionAnswer<T>>>,
  ): Promise<ActionAnswer<T>> {
    const { earlierVersion } = run.action;
    // If the server says "done already" from now on, it may mean this version.
    if (earlierVersion === 'unsent') run.publish({ earlierVersion: undefined } as Partial<A>);
    const outcome = run.signal.aborted ? undefined : await send();
    if (outcome?.kind === 'refused') throw this.refusal(outcome.reasons, outcome.answer);
    if (outcome?.kind !== 'done') throw new ActionFailure(this.requestErrorCode);

    if (outcome.answer.alreadyExecuted && earlierVersion) {
      // Stored apart from the error code, which a forced sign-out overwrites.
      run.publish({ earlierVersion: 'perhaps-sent' } as Partial<A>);
      throw this.overtaken(run);
    }
    return outcome.answer;
  }

  protected refusal(_reasons: unknown, _answer: unknown): ActionFailure {
    return new ActionFailure(this.requestErrorCode);
  }

  /** The server has carried out an earlier version, so the agent must hear that their correction is missing. */
  protected overtaken(_run: ActionRun<A>): ActionFailure {
    return new ActionFailure(this.requestErrorCode);
  }

  /** Loads what the server has made of the action. */
  protected abstract loadResult(action: A): unknown;

  /** An error here must not make a successful action fail. */
  protected async followUp(work: () => unknown): Promise<void> {
    try {
      await work();
    } catch (error) {
      this.errorTracker.sendError(error);
    }
  }

  private async run(run: ActionRun<A>, begun?: Promise<string>): Promise<void> {
    const taskId = await begun;
    run.publish({ taskId } as Partial<A>);
    const outcome = await this.outcome(run);
    run.publish({ ...outcome, finishedAt: new Date() });
    if (taskId !== undefined) this.backgroundTask.finish(taskId);
  }

  private async outcome(run: ActionRun<A>): Promise<Partial<A>> {
    try {
      const changes = await this.perform(run);
      return { ...changes, state: AsyncActionState.SUCCESS } as Partial<A>;
    } catch (error) {
      const errorCode = this.resolveError(run, error);
      const state = PAUSING.includes(errorCode) ? AsyncActionState.PAUSED : AsyncActionState.ERROR;
      const errors = error instanceof ActionFailure && error.errors;
      return { state, errorCode, ...(errors ? { errors } : {}) } as Partial<A>;
    }
  }

  private resolveError({ action, signal }: ActionRun<A>, error: unknown): string {
    if (error instanceof ActionFailure) return error.code;
    if (!signal.aborted) {
      this.errorTracker.sendError(`Async action (${action.type}) unknown error: `, { error });
    }
    return 'unknown';
  }
}
