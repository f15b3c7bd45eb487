import type { HttpClientResult } from '@kit/http/http-client-result';

/** What a load answers when the server says that there is no such record, or none that the agent may see. */
export const NO_SUCH_RECORD = Symbol('no such record');

export type RecordAnswer<T> = T | typeof NO_SUCH_RECORD | null | undefined;

export const isRefusedAsMissing = (status: number): boolean => status === 403 || status === 404;

/** The record in an answer of the newer client. */
export function recordIn<T>({ success, status, data }: HttpClientResult<T>): RecordAnswer<T> {
  if (success) return data;
  return isRefusedAsMissing(status) ? NO_SUCH_RECORD : undefined;
}
