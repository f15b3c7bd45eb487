import { computed, signal } from '@angular/core';
import { inSteps } from '@app/core/lists/in-steps';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { PagedRows } from '@app/core/lists/paged-rows';
import type { EquipmentTreeNode } from '@app/models/client-relations';

type LoadLevel<Node> = (page: number, parentId?: number) => Promise<ListAnswer<Node>>;

interface Row {
  /** The way to it: a search can find an item beside the one that it stands in. */
  key: string;
  depth: number;
}
export interface NodeRow<Node> extends Row {
  node: Node;
  isOpen: boolean;
}
/** Stands below a level that is not all there. */
interface EndRow<Node> extends Row {
  node?: undefined;
  level: PagedRows<Node>;
}
export type TreeRow<Node> = NodeRow<Node> | EndRow<Node>;

/** The tree as one flat list: thousands of rows cost little when each is drawn once and knows only itself. */
export class EquipmentTree<Node extends { id: number } = EquipmentTreeNode> {
  private readonly load: LoadLevel<Node>;
  private readonly levels = signal<ReadonlyMap<number, PagedRows<Node>>>(new Map());
  private readonly openRows = signal<ReadonlySet<string>>(new Set());

  readonly root: PagedRows<Node>;
  readonly rows = computed(() => this.rowsOf(this.root));

  constructor(load: LoadLevel<Node>) {
    this.load = load;
    this.root = new PagedRows(inSteps((page) => load(page)));
  }

  toggle({ key, node, isOpen }: NodeRow<Node>): void {
    this.openRows.update((open) => new Set(isOpen ? [...open].filter((row) => row !== key) : [...open, key]));
    const known = this.levels().get(node.id);
    // What was empty may have been filled since, and the phone may know only some of what the server has.
    const isKnown = known?.items().length && !known.showsStoredCopy();
    if (isOpen || isKnown || known?.isLoading()) return;
    const level = known ?? new PagedRows(inSteps((page) => this.load(page, node.id)));
    if (!known) this.levels.update((levels) => new Map(levels).set(node.id, level));
    void level.reload();
  }

  /** What was loaded shows again when its item is opened. */
  foldAll(): void {
    this.openRows.set(new Set());
  }

  private rowsOf(level: PagedRows<Node>, path = '', depth = 0): TreeRow<Node>[] {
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

/** An item stands in others, so these are chosen with it; what stands in it is dropped with it. */
export function toggled(
  chosen: readonly number[],
  { id, ancestors, descendantIds }: EquipmentTreeNode,
): number[] {
  if (!chosen.includes(id)) return [...new Set([...chosen, ...ancestors.map((above) => above.id), id])];
  const dropped = new Set([id, ...descendantIds]);
  return chosen.filter((candidate) => !dropped.has(candidate));
}
