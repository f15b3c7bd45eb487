import type { HttpClientResult } from '@kit/http/http-client-result';

/** A refusal, or something that is no answer at all, comes with a good status too. */
export function isRecord(answer: unknown): answer is object {
  const { id, sequentialId, sequential_id } = (answer ?? {}) as Record<string, unknown>;
  return [id, sequentialId, sequential_id].some(Number.isInteger);
}

/** Without a record the change has failed, whichever status the answer had; the client has told the agent why. */
export function recordOrFailure<T>(result: HttpClientResult<T>): HttpClientResult<T> {
  if (!result.success || isRecord(result.data)) return result;
  return { ...result, success: false, data: null, errorResponse: result.data };
}
