import type { AsyncActionBase } from './async-action.base';

/**
 * Sent with every request of an action. When the server knows the `uuid` already, it answers without doing the work
 * again.
 */
export interface AsyncActionParams {
  uuid: string;
  created_at: string;
  /** Milliseconds since the action was made. The server doesn't trust the phone's clock. */
  time_diff: number;
}

/** A repeated request may be answered without the record. */
export type ActionAnswer<T> = T & { alreadyExecuted?: boolean };

export function buildAsyncActionParams({ id, createdAt }: AsyncActionBase): AsyncActionParams {
  const time_diff = Math.max(0, Date.now() - createdAt.getTime());
  return { uuid: id, created_at: createdAt.toISOString(), time_diff };
}
