import type { HttpClientResult } from '@kit/http/http-client-result';

/** What a load answers when the server says that there is no such record, or none that the agent may see. */
export const NO_SUCH_RECORD = Symbol('no such record');

export type RecordAnswer<T> = T | typeof NO_SUCH_RECORD | null | undefined;

/** For whoever needn't know why there is none. */
export const foundRecord = <T>(answer: RecordAnswer<T>): T | undefined =>
  answer === NO_SUCH_RECORD ? undefined : (answer ?? undefined);

const isRefusedAsMissing = (status: number): boolean => status === 403 || status === 404;

/** For the older client, whose answer doesn't tell a missing record from a failure: the load hears the status. */
export async function recordOrMissing<T>(
  load: (failed: (status: number) => void) => Promise<T>,
): Promise<T | typeof NO_SUCH_RECORD> {
  let isMissing = false;
  const answer = await load((status) => (isMissing = isRefusedAsMissing(status)));
  return isMissing ? NO_SUCH_RECORD : answer;
}

/** The record in an answer of the newer client. */
export function recordIn<T>({ success, status, data }: HttpClientResult<T>): RecordAnswer<T> {
  if (success) return data;
  return isRefusedAsMissing(status) ? NO_SUCH_RECORD : undefined;
}
