interface Item {
  hidden: () => boolean;
  center: () => boolean;
}

/** The items that take a place in the bar; a hidden one among them holds its place empty. */
export interface FooterArrangement<T> {
  left: T[];
  center?: T;
  right: T[];
}

const countHidden = (items: Item[]) => items.filter((item) => item.hidden()).length;

/** Hidden items leave the bar, unless that would pull the items beside the centre out of balance. */
export function arrangeFooter<T extends Item>(items: readonly T[]): FooterArrangement<T> {
  const centerIndex = items.findIndex((item) => item.center() && !item.hidden());
  if (centerIndex < 0) return { left: items.filter((item) => !item.hidden()), right: [] };

  const left = items.slice(0, centerIndex);
  const right = items.slice(centerIndex + 1);
  const balanced = countHidden(left) === countHidden(right);
  const placed = (side: T[]) => side.filter((item) => !balanced || !item.hidden());
  return { left: placed(left), center: items[centerIndex], right: placed(right) };
}
