import { computed, signal } from '@angular/core';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { PickerRows } from '@app/core/lists/picker-rows';
import type { EquipmentTreeNode } from '@app/models/client-relations';

type LoadLevel<Node> = (page: number, parentId?: number) => Promise<ListAnswer<Node>>;

interface Row {
  /** The ids on the path to the item. A search can show an item twice: by itself, and inside another one. */
  key: string;
  depth: number;
}
export interface NodeRow<Node> extends Row {
  node: Node;
  isOpen: boolean;
}
/** Stands below a level that is not completely loaded. */
interface EndRow<Node> extends Row {
  node?: undefined;
  level: PickerRows<Node>;
}
export type TreeRow<Node> = NodeRow<Node> | EndRow<Node>;

/** The tree as a flat list of rows, so that thousands of them can be drawn quickly. */
export class EquipmentTree<Node extends { id: number } = EquipmentTreeNode> {
  private readonly load: LoadLevel<Node>;
  private readonly levels = signal<ReadonlyMap<number, PickerRows<Node>>>(new Map());
  private readonly openRows = signal<ReadonlySet<string>>(new Set());

  readonly root: PickerRows<Node>;
  readonly rows = computed(() => this.rowsOf(this.root));

  /** @param by the search that the first level answers. */
  constructor(load: LoadLevel<Node>, by?: () => unknown) {
    this.load = load;
    this.root = new PickerRows((page) => load(page), by);
  }

  toggle({ key, node, isOpen }: NodeRow<Node>): void {
    this.openRows.update((open) => new Set(isOpen ? [...open].filter((row) => row !== key) : [...open, key]));
    const known = this.levels().get(node.id);
    // An empty level is loaded again, since items may have come; so is one from the phone's copy, which may lack some.
    const isKnown = known?.items().length && !known.showsStoredCopy();
    if (isOpen || isKnown || known?.isLoading()) return;
    const level = known ?? new PickerRows((page) => this.load(page, node.id));
    if (!known) this.levels.update((levels) => new Map(levels).set(node.id, level));
    void level.reload();
  }

  /** Loaded levels are kept for when their item is opened again. */
  foldAll(): void {
    this.openRows.set(new Set());
  }

  private rowsOf(level: PickerRows<Node>, path = '', depth = 0): TreeRow<Node>[] {
    const rows = level.items().flatMap((node) => {
      const key = `${path}/${node.id}`;
      const isOpen = this.openRows().has(key);
      const below = isOpen && this.levels().get(node.id);
      return [{ key, depth, node, isOpen }, ...(below ? this.rowsOf(below, key, depth + 1) : [])];
    });
    const isWhole = !level.isLoading() && !level.hasFailed() && !level.hasMore();
    return isWhole || level === this.root ? rows : [...rows, { key: `${path}/end`, depth, level }];
  }
}

/** The items in which a chosen one stands are chosen with it. If one is dropped, so is everything inside it. */
export function toggled(
  chosen: readonly number[],
  { id, ancestors, descendantIds }: EquipmentTreeNode,
): number[] {
  if (!chosen.includes(id)) return [...new Set([...chosen, ...ancestors.map((above) => above.id), id])];
  const dropped = new Set([id, ...descendantIds]);
  return chosen.filter((candidate) => !dropped.has(candidate));
}
