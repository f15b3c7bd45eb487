import { inject } from '@angular/core';
import { ErrorTrackerService } from '@app/services/error-tracker/error-tracker.service';
import { DeviceBackgroundTask } from '@device/background-task/device-background-task';
import type { HttpClientResult } from '@kit/http/http-client-result';
import type { ActionStream } from '../actions/async-action';
import { type AsyncActionBase, AsyncActionState } from '../actions/async-action.base';
import { ActionFilesErrorCode } from '../actions/error-codes';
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

  /** Does the work and answers what it changed in the action; throws an `ActionFailure` when it isn't done. */
  protected abstract perform(run: ActionRun<A>): Promise<Partial<A> | void>;

  /** The server's answer to an action's request. No answer but an object comes from the account's server. */
  protected async answerTo<T extends object>(
    { signal }: ActionRun<A>,
    request: () => Promise<HttpClientResult<T>>,
    errorCode: string,
  ): Promise<T> {
    const result = signal.aborted ? undefined : await request();
    if (!result?.success || !isObject(result.data)) throw new ActionFailure(errorCode);
    return result.data;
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

const isObject = (value: unknown): boolean => typeof value === 'object' && value !== null;
