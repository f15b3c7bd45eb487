import type { CheckListItem } from '@app/models/check-list-item';

export interface CheckListProgressCount {
  checked: number;
  failed: number;
  total: number;
}

/** Counts the points of one level. Headers don't count. */
export function checklistProgress(
  items: readonly Pick<CheckListItem, 'item_type' | 'checked' | 'completion_result'>[],
): CheckListProgressCount {
  const points = items.filter(({ item_type }) => item_type === 'point');
  const checked = points.filter((point) => point.checked);
  const failed = checked.filter(({ completion_result: result }) => result && result !== 'success');
  return { checked: checked.length, failed: failed.length, total: points.length };
}

/** Returns all items in one list, each followed by its children. */
export function flattenChecklistTree<T extends { children?: T[] | null }>(
  items: readonly T[] | null | undefined,
): T[] {
  return (items ?? []).flatMap((item) => [{ ...item }, ...flattenChecklistTree(item.children)]);
}

/** Keeps the items that pass the test and the headers above them. */
export function filterChecklistItemsWithHierarchy(
  items: readonly CheckListItem[] | null | undefined,
  test: (item: CheckListItem) => boolean,
): CheckListItem[] {
  return (items ?? [])
    .map((item) => ({ ...item, children: filterChecklistItemsWithHierarchy(item.children, test) }))
    .filter((item) => item.children.length > 0 || test(item));
}
