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

/** What the server will say in place of this copy, if it is still being asked. */
export const fresherAnswer = <T extends object>(copy: T): Promise<T | undefined> | undefined =>
  copies.get(copy) as Promise<T | undefined> | undefined;
