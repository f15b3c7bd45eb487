import type { ServerAnswer } from '@kit/http/http-client-result';

/** What a load answers when the server says that there is no such record, or none that the agent may see. */
export const NO_SUCH_RECORD = Symbol('no such record');

export type RecordAnswer<T> = T | typeof NO_SUCH_RECORD | null | undefined;

/** A refusal, or something that is no answer at all, comes with a good status too. */
export function isRecord(answer: unknown): boolean {
  const { id, sequentialId, sequential_id } = (answer ?? {}) as Record<string, unknown>;
  return [id, sequentialId, sequential_id].some(Number.isInteger);
}

/** @param isAnswer for records that come without their number. */
export function recordIn<T>({ status, data }: ServerAnswer<T>, isAnswer = isRecord): RecordAnswer<T> {
  if (status === 403 || status === 404) return NO_SUCH_RECORD;
  return isAnswer(data) ? data : undefined;
}

/** For whoever needn't know why there is none. */
export const foundRecord = <T>(answer: RecordAnswer<T>): T | undefined =>
  answer === NO_SUCH_RECORD ? undefined : (answer ?? undefined);
