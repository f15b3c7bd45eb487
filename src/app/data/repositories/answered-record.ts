import type { HttpClientResult } from '@kit/http/http-client-result';
import { reasonsIn } from '@kit/http/refusal';

/** A refusal, or something that is no answer at all, comes with a good status too. */
export function isRecord(answer: unknown): answer is object {
  const { id, sequentialId, sequential_id } = (answer ?? {}) as Record<string, unknown>;
  return [id, sequentialId, sequential_id].some(Number.isInteger);
}

/** Nothing in place of whatever is no record. */
export const onlyRecord = <T>(answer: T): (T & object) | undefined => (isRecord(answer) ? answer : undefined);

/** For forms that show the reasons at their fields: the record, the `errors` of a refusal, or nothing after a failure. */
export function recordOrErrors<T>({
  success,
  data,
  status,
  errorResponse,
}: HttpClientResult<T | { errors: unknown }>): T | { errors: unknown } | undefined {
  if (success && isRecord(data)) return data;
  const isRefused = success || status === 422;
  return isRefused ? { errors: reasonsIn(success ? data : errorResponse) ?? {} } : undefined;
}

/** There is nothing left to delete: somebody else was faster, or an earlier try whose answer got lost. */
export async function doneIfGone<T>(
  deletion: Promise<HttpClientResult<T>>,
): Promise<HttpClientResult<T | null>> {
  const result = await deletion;
  if (result.success || result.status !== 404) return result;
  return { ...result, success: true, data: null, errorResponse: undefined };
}

/**
 * The server may have made the change all the same: no answer came, or a gateway didn't wait for one. Without a
 * network nothing was sent.
 */
export const isAnswerLost = ({ success, status, errorResponse }: HttpClientResult): boolean =>
  !success && (status === 504 || (status === 0 && errorResponse !== null));
