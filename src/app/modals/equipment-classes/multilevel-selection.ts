/** A kind of equipment with its manufacturers, or a manufacturer with its models. */
export interface MultilevelCollectionItem {
  id: number;
  name: string;
  collection?: MultilevelCollectionItem[] | null;
}

/** The chosen kind, with the chosen manufacturer and model below it. */
export type MultilevelSelection = Pick<MultilevelCollectionItem, 'id' | 'name'> & {
  child?: MultilevelSelection;
};

export type Reference = Pick<MultilevelCollectionItem, 'id' | 'name'>;

/** The kind, manufacturer and model of an item. None of them is set without the one before. */
export interface EquipmentClasses {
  equipmentKind?: Reference | null;
  equipmentManufacturer?: Reference | null;
  equipmentModel?: Reference | null;
}

export interface ClassRow {
  key: string;
  level: number;
  isChosen: boolean;
  item: MultilevelCollectionItem;
  selection: MultilevelSelection;
}

/**
 * All levels as one list. An entry counts as chosen only below a chosen one, since a manufacturer can belong to several
 * kinds.
 */
export function classRows(
  items: readonly MultilevelCollectionItem[],
  [chosenId, ...lowerIds]: readonly (number | undefined)[],
  chain: (child: MultilevelSelection) => MultilevelSelection = (child) => child,
  path = '',
): ClassRow[] {
  const level = path.split('/').length - 1;
  return items.flatMap((item) => {
    const isChosen = item.id === chosenId;
    const key = `${path}/${item.id}`;
    const { id, name } = item;
    const below = (child: MultilevelSelection) => chain({ id, name, child });
    const row = { key, level, isChosen, item, selection: chain(item) };
    return [row, ...classRows(item.collection ?? [], isChosen ? lowerIds : [], below, key)];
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
