import type { AsyncActionBase } from './async-action.base';

/** Goes with every request of an action. The server answers a known `uuid` without doing the work again. */
export interface AsyncActionParams {
  uuid: string;
  created_at: string;
  /** Milliseconds since then, so that a wrong clock of the phone does no harm. */
  time_diff: number;
}

/** A repeated request may be answered without the record. */
export type ActionAnswer<T> = T & { alreadyExecuted?: boolean };

export function buildAsyncActionParams({ id, createdAt }: AsyncActionBase): AsyncActionParams {
  const time_diff = Math.max(0, Date.now() - createdAt.getTime());
  return { uuid: id, created_at: createdAt.toISOString(), time_diff };
}
