import type { ActionStream } from '@app/models/offline-actions/async-action';
import type { AsyncActionBase } from '@app/models/offline-actions/async-action.base';

/**
 * One attempt to send an action. Once the agent cancelled, edited or left the action, the attempt is over: what
 * still comes in changes nothing, also when the same action is being sent again.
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
