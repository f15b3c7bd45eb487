interface Item {
  hidden: () => boolean;
  center: () => boolean;
}

/** The items that have a place in the footer. The place of a hidden one stays empty. */
export interface FooterArrangement<T> {
  left: T[];
  center?: T;
  right: T[];
}

const countHidden = (items: Item[]) => items.filter((item) => item.hidden()).length;

/** A hidden item gives up its place, unless the items beside the middle one would no longer be even. */
export function arrangeFooter<T extends Item>(items: readonly T[]): FooterArrangement<T> {
  const centerIndex = items.findIndex((item) => item.center() && !item.hidden());
  if (centerIndex < 0) return { left: items.filter((item) => !item.hidden()), right: [] };

  const left = items.slice(0, centerIndex);
  const right = items.slice(centerIndex + 1);
  const balanced = countHidden(left) === countHidden(right);
  const placed = (side: T[]) => side.filter((item) => !balanced || !item.hidden());
  return { left: placed(left), center: items[centerIndex], right: placed(right) };
}
