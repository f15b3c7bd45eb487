import type { Issue } from '@app/models/issue';

/** A ticket names its observers in two fields, but some answers have only one of them. */
export function isObserver(
  { observers, observers_ids }: Partial<Pick<Issue, 'observers' | 'observers_ids'>>,
  userId: number | undefined,
): boolean {
  if (userId === undefined) return false;
  return !!observers_ids?.includes(userId) || !!observers?.some(({ id }) => id === userId);
}
