/** Copies of the phone that stood in for an answer, each with the answer that may still come. */
const copies = new WeakMap<object, Promise<unknown> | undefined>();

/**
 * Marks what was answered from the phone because the server could not be reached or takes its time. In the second
 * case the server's own answer follows, or nothing when it gives none.
 */
export function markStoredCopy<T extends object>(copy: T, fresher?: Promise<T | undefined>): T {
  copies.set(copy, fresher);
  return copy;
}

export const isStoredCopy = (answer: object): boolean => copies.has(answer);

/** Puts an answer into another shape, in which it is still known as a copy. */
export function reshaped<A extends object, B extends object>(answer: A, reshape: (answer: A) => B): B {
  const shaped = reshape(answer);
  if (!isStoredCopy(answer)) return shaped;
  return markStoredCopy(
    shaped,
    fresherAnswer(answer)?.then((fresher) => fresher && reshape(fresher)),
  );
}

/** What the server will say in place of this copy, if it is still being asked. */
export const fresherAnswer = <T extends object>(copy: T): Promise<T | undefined> | undefined =>
  copies.get(copy) as Promise<T | undefined> | undefined;

/** What the server itself says, however late; nothing while it can't be reached. */
export const serversAnswer = async <T extends object>(answer: T | undefined): Promise<T | undefined> =>
  answer && isStoredCopy(answer) ? fresherAnswer(answer) : answer;
