import type { ServerAnswer } from './http-client-result';
import { isRefusal, reasonsIn, wasDoneBefore } from './refusal';

/** What came of a change. Whatever the agent has to know of it has been told, but for reasons that a form shows itself. */
export type Outcome<T = unknown> =
  | { kind: 'done'; answer: T }
  /** The server says why not, and perhaps also how things are by now. */
  | { kind: 'refused'; reasons: unknown; answer: Partial<T> | null }
  /** There is nothing, or nothing any more, that could be changed. */
  | { kind: 'missing' }
  /** No answer came back, and the change may have been made all the same. */
  | { kind: 'lost' }
  /** Nothing was sent. */
  | { kind: 'offline' }
  | { kind: 'failed'; status: number };

export interface ChangeOptions {
  /** Tells what was asked for from anything else that comes with a good status. */
  isAnswer?: (body: unknown) => boolean;
  /** By default the agent is told why the server refuses. False for who shows the reasons itself. */
  tellsRefusal?: boolean;
}

export function outcomeOf<T>({ status, data, errorResponse }: ServerAnswer<T>): Outcome<T> {
  if (status === 0 && errorResponse === null) return { kind: 'offline' };
  // A gateway that gave up waiting doesn't know what the server went on to do.
  if (status === 0 || status === 504) return { kind: 'lost' };
  if (status === 404) return { kind: 'missing' };
  if (status === 422 || isRefusal(data)) {
    return { kind: 'refused', reasons: reasonsIn(data ?? errorResponse) ?? {}, answer: data };
  }
  return status < 400 ? { kind: 'done', answer: data as T } : { kind: 'failed', status };
}

/** Deleted now or before: by somebody else, or by a try whose answer got lost. */
export const isGone = ({ kind }: Outcome): boolean => kind === 'done' || kind === 'missing';

/** A hotel's network answers in the server's place with a page, and something else may answer without what was asked for. */
export function isNoAnswer(body: unknown, isAnswer?: ChangeOptions['isAnswer']): boolean {
  if (typeof body === 'string' && body.trim()) return true;
  return !!isAnswer && !isAnswer(body) && !isRefusal(body) && !wasDoneBefore(body);
}
