import type { ActionStream } from '@app/models/offline-actions/async-action';
import type { AsyncActionBase } from '@app/models/offline-actions/async-action.base';

/**
 * One attempt to send an action. It ends when the agent cancels or edits the action, or signs out. After that its
 * changes are ignored, even if the action is being sent again.
 */
export class ActionRun<A extends AsyncActionBase> {
  readonly signal: AbortSignal;
  private latest: A;

  constructor(private readonly action$: ActionStream<A>) {
    this.latest = action$.value;
    this.signal = this.latest.abortController.signal;
  }

  get action(): A {
    return this.latest;
  }

  publish(changes: Partial<A>): void {
    if (this.signal.aborted) return;
    this.latest = this.latest.with(changes);
    this.action$.next(this.latest);
  }
}
