import { isCopy, type ListAnswer, pageOf } from './list-answer';

/**
 * A copy without rows may only say that the phone never had them. It is an answer where the record to which the list
 * belongs counts none either; without a count it never is.
 */
export async function knownRows<T, A extends ListAnswer<T>>(
  answer: A & ListAnswer<T>,
  count: () => Promise<number | null | undefined> = () => Promise.resolve(undefined),
): Promise<A | undefined> {
  if (!isCopy(answer) || pageOf<T>(answer)?.totalCount) return answer;
  return (await count()) === 0 ? answer : undefined;
}
