import type { ServerAnswer } from '@kit/http/http-client-result';

/** In place of a record that doesn't exist or that the agent may not see. */
export const NO_SUCH_RECORD = Symbol('no such record');

export type RecordAnswer<T> = T | typeof NO_SUCH_RECORD | null | undefined;

/** Whether an answer is a record: a refusal or a foreign page can have a good status too. */
export function isRecord(answer: unknown): boolean {
  const { id, sequentialId, sequential_id } = (answer ?? {}) as Record<string, unknown>;
  return [id, sequentialId, sequential_id].some(Number.isInteger);
}

/** @param isAnswer for records that come without their number. */
export function recordIn<T>({ status, data }: ServerAnswer<T>, isAnswer = isRecord): RecordAnswer<T> {
  if (status === 403 || status === 404) return NO_SUCH_RECORD;
  return isAnswer(data) ? data : undefined;
}

/** For callers that don't care why there is no record. */
export const foundRecord = <T>(answer: RecordAnswer<T>): T | undefined =>
  answer === NO_SUCH_RECORD ? undefined : (answer ?? undefined);
