/**
 * The result of a read: the server's answer, or the phone's copy when the server can't be reached or is slow. Without a
 * `value` neither has it.
 */
export interface Reading<T> {
  value: T | undefined;
  isCopy: boolean;
  /** The copy holds more than was asked for, since it can't search or filter. */
  isWider?: boolean;
  /** Comes with a copy while the server may still answer: its answer, or nothing when it gives none. */
  later?: Promise<T | undefined>;
}

/** What a loader may return: a whole reading, or only the value when it comes from the server. */
export type MaybeReading<T> = Reading<T> | T | null | undefined;

export function asReading<T extends object>(answer: MaybeReading<T>): Reading<T> {
  if (answer && typeof answer === 'object' && 'isCopy' in answer) return answer;
  return { value: answer ?? undefined, isCopy: false };
}

/** The same reading with its value, also the later one, in another shape. */
export function reshaped<A, B>(
  { value, later, ...source }: Reading<A>,
  reshape: (value: A) => B | undefined,
): Reading<B> {
  const reshapeKnown = (known: A | undefined) => (known === undefined ? undefined : reshape(known));
  return { ...source, value: reshapeKnown(value), later: later?.then(reshapeKnown) };
}

/** The server's answer, however late; nothing when there is none. */
export const serversAnswer = async <T>({ value, isCopy, later }: Reading<T>): Promise<T | undefined> =>
  isCopy ? later : value;
