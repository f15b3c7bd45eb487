import type { Reading } from '@app/core/records/reading';
import { type List, pageOf } from './list-answer';

/**
 * A copy without rows may mean that the phone never had them. It counts as an answer only when `count`, the number that
 * the list's owner tells, is 0 too.
 */
export async function knownRows<L extends List<unknown>>(
  reading: Reading<L>,
  count: () => Promise<number | null | undefined> = () => Promise.resolve(undefined),
): Promise<Reading<L> | undefined> {
  const { value, isCopy } = reading;
  if (!isCopy || !value || pageOf(value)?.totalCount) return reading;
  return (await count()) === 0 ? reading : undefined;
}
