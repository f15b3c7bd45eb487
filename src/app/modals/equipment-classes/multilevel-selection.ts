/** An entry of the directory of kinds, their manufacturers and the models of these. */
export interface MultilevelCollectionItem {
  id: number;
  name: string;
  collection?: MultilevelCollectionItem[] | null;
}

/** The way from a kind down to what was tapped. */
export type MultilevelSelection = Pick<MultilevelCollectionItem, 'id' | 'name'> & {
  child?: MultilevelSelection;
};

export type Reference = Pick<MultilevelCollectionItem, 'id' | 'name'>;

/** How an item is classified. Each level stands only below the one before it. */
export interface EquipmentClasses {
  equipmentKind?: Reference | null;
  equipmentManufacturer?: Reference | null;
  equipmentModel?: Reference | null;
}

export interface ClassRow {
  key: string;
  level: number;
  isMarked: boolean;
  item: MultilevelCollectionItem;
  selection: MultilevelSelection;
}

/** The directory as one list. Below an entry that is not marked nothing is: a manufacturer can stand under many kinds. */
export function classRows(
  items: readonly MultilevelCollectionItem[],
  [markedId, ...lowerIds]: readonly (number | undefined)[],
  chain: (child: MultilevelSelection) => MultilevelSelection = (child) => child,
  path = '',
): ClassRow[] {
  const level = path.split('/').length - 1;
  return items.flatMap((item) => {
    const isMarked = item.id === markedId;
    const key = `${path}/${item.id}`;
    const { id, name } = item;
    const below = (child: MultilevelSelection) => chain({ id, name, child });
    const row = { key, level, isMarked, item, selection: chain(item) };
    return [row, ...classRows(item.collection ?? [], isMarked ? lowerIds : [], below, key)];
  });
}

export function classesOf({ child, ...kind }: MultilevelSelection): EquipmentClasses {
  const { child: model, ...manufacturer } = child ?? {};
  return {
    equipmentKind: kind,
    equipmentManufacturer: child && (manufacturer as Reference),
    equipmentModel: model,
  };
}
