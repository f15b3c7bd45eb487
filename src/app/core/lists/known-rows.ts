import type { Reading } from '@app/core/records/reading';
import { type List, pageOf } from './list-answer';

/**
 * A copy without rows may only say that the phone never had them. It is an answer where the record to which the list
 * belongs counts none either; without a count it never is.
 */
export async function knownRows<L extends List<unknown>>(
  reading: Reading<L>,
  count: () => Promise<number | null | undefined> = () => Promise.resolve(undefined),
): Promise<Reading<L> | undefined> {
  const { value, isCopy } = reading;
  if (!isCopy || !value || pageOf(value)?.totalCount) return reading;
  return (await count()) === 0 ? reading : undefined;
}
