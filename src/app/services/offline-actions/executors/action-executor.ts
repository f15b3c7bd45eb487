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

/** Sends the actions of one kind. Whatever comes of it, the last record of the action tells. */
export abstract class ActionExecutor<A extends AsyncActionBase> {
  private readonly backgroundTask = inject(DeviceBackgroundTask);
  private readonly errorTracker = inject(ErrorTrackerService);

  /** Resolves when the run has begun. It may end after the app has left the foreground. */
  async execute(action$: ActionStream<A>): Promise<void> {
    const run = new ActionRun(action$);
    const begun = this.backgroundTask.begin(() => void this.run(run, begun));
    try {
      await begun;
    } catch (error) {
      // Without a task of the phone the run is only less sure to end in the background.
      this.errorTracker.sendError(error);
      void this.run(run);
    }
  }

  /**
   * The server may have an action that the agent gave up after its answer got lost. Whoever doesn't see it would do the
   * same again.
   */
  lookFor(action: A): Promise<void> {
    return this.followUp(() => this.loadResult(action));
  }

  /** The request got no answer, or none that could be used. */
  protected abstract readonly requestErrorCode: string;

  /** Does the work and answers what it changed in the action; throws an `ActionFailure` when it isn't done. */
  protected abstract perform(run: ActionRun<A>): Promise<Partial<A> | void>;

  /** Sends the action's request and answers what the account's server made of it. */
  protected async request<T>(
    run: ActionRun<A>,
    send: () => Promise<Outcome<ActionAnswer<T>>>,
  ): Promise<ActionAnswer<T>> {
    const { earlierVersion } = run.action;
    // From now on "done already" may mean this version, whose answer got lost.
    if (earlierVersion === 'unsent') run.publish({ earlierVersion: undefined } as Partial<A>);
    const outcome = run.signal.aborted ? undefined : await send();
    if (outcome?.kind === 'refused') throw this.refusal(outcome.reasons, outcome.answer);
    if (outcome?.kind !== 'done') throw new ActionFailure(this.requestErrorCode);

    if (outcome.answer.alreadyExecuted && earlierVersion) {
      // Stays true when a forced sign-out writes over the reason.
      run.publish({ earlierVersion: 'perhaps-sent' } as Partial<A>);
      throw this.overtaken(run);
    }
    return outcome.answer;
  }

  protected refusal(_reasons: unknown, _answer: unknown): ActionFailure {
    return new ActionFailure(this.requestErrorCode);
  }

  /** The server has an earlier version. What the agent changed must not go without a word. */
  protected overtaken(_run: ActionRun<A>): ActionFailure {
    return new ActionFailure(this.requestErrorCode);
  }

  /** Brings to the phone what the server made of an action, where no screen does that. */
  protected loadResult(_action: A): unknown {
    return undefined;
  }

  /** What follows a done action in the agent's copies can't make it undone. */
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
