import type { ServerAnswer } from './http-client-result';
import { isRefusal, reasonsIn, wasDoneBefore } from './refusal';

/** How a change has ended. The agent has been told already, unless the caller shows the reasons of a refusal itself. */
export type Outcome<T = unknown> =
  | { kind: 'done'; answer: T }
  /** The server has refused the change. `answer` may hold the record as it is now. */
  | { kind: 'refused'; reasons: unknown; answer: Partial<T> | null }
  /** The record doesn't exist, or no longer. */
  | { kind: 'missing' }
  /** The answer got lost, so the change may have been made. */
  | { kind: 'lost' }
  /** There was no network, and nothing was sent. */
  | { kind: 'offline' }
  | { kind: 'failed'; status: number };

export interface ChangeOptions {
  /** Checks that the body is what was asked for. Other answers can have a good status too. */
  isAnswer?: (body: unknown) => boolean;
  /** Whether the agent is told of a refusal. Pass false to show the reasons yourself. */
  tellsRefusal?: boolean;
}

export function outcomeOf<T>({ status, data, errorResponse }: ServerAnswer<T>): Outcome<T> {
  if (status === 0 && errorResponse === null) return { kind: 'offline' };
  // The gateway stopped waiting, but the server may have gone on.
  if (status === 0 || status === 504) return { kind: 'lost' };
  if (status === 404) return { kind: 'missing' };
  if (status === 422 || isRefusal(data)) {
    return { kind: 'refused', reasons: reasonsIn(data ?? errorResponse) ?? {}, answer: data };
  }
  return status < 400 ? { kind: 'done', answer: data as T } : { kind: 'failed', status };
}

/** Whether the record no longer exists, deleted by this request or before. */
export const isGone = ({ kind }: Outcome): boolean => kind === 'done' || kind === 'missing';

/**
 * Whether the body comes from somebody else than the server, such as the login page of a hotel's network, or lacks what
 * was asked for.
 */
export function isNoAnswer(body: unknown, isAnswer?: ChangeOptions['isAnswer']): boolean {
  if (typeof body === 'string' && body.trim()) return true;
  return !!isAnswer && !isAnswer(body) && !isRefusal(body) && !wasDoneBefore(body);
}
