interface TreeElement<T> {
  id: number;
  children?: T[] | null;
}

export const TreeManager = {
  /** Returns a new tree in which `item` stands in the place of the element with the id. */
  replaceItem<T extends TreeElement<T>>(tree: readonly T[] | null | undefined, id: number, item: T): T[] {
    if (!tree) console.warn(new IncorrectTreeError());
    return (tree ?? []).map((element) =>
      element.id === id
        ? item
        : { ...element, children: TreeManager.replaceItem(element.children, id, item) },
    );
  },

  /** Returns a new tree without the element and its children. */
  removeItem<T extends TreeElement<T>>(tree: readonly T[] | null | undefined, id: number): T[] {
    return (tree ?? [])
      .filter((element) => element.id !== id)
      .map((element) => ({ ...element, children: TreeManager.removeItem(element.children, id) }));
  },
};

class IncorrectTreeError extends Error {
  override readonly name = 'IncorrectTreeError';

  constructor() {
    super('The children value is missing');
  }
}
