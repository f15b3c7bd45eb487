/**
 * What a read gives: the server's answer, or the phone's copy where the server can't be reached or takes its time. The
 * value is missing when neither has it.
 */
export interface Reading<T> {
  value: T | undefined;
  isCopy: boolean;
  /** What the server says after all in place of the copy; nothing when it gives no answer. */
  later?: Promise<T | undefined>;
}

/** Whoever asks the server alone may answer without word of whose it is. */
export type MaybeReading<T> = Reading<T> | T | null | undefined;

export function asReading<T extends object>(answer: MaybeReading<T>): Reading<T> {
  if (answer && typeof answer === 'object' && 'isCopy' in answer) return answer;
  return { value: answer ?? undefined, isCopy: false };
}

/** The same reading in another shape, also what still comes. */
export function reshaped<A, B>(
  { value, isCopy, later }: Reading<A>,
  reshape: (value: A) => B | undefined,
): Reading<B> {
  const reshapeKnown = (known: A | undefined) => (known === undefined ? undefined : reshape(known));
  return { value: reshapeKnown(value), isCopy, later: later?.then(reshapeKnown) };
}

/** What the server itself says, however late; nothing while it can't be reached. */
export const serversAnswer = async <T>({ value, isCopy, later }: Reading<T>): Promise<T | undefined> =>
  isCopy ? later : value;
