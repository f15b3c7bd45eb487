import { computed, signal } from '@angular/core';
import { inSteps } from '@app/core/lists/in-steps';
import { PagedRows } from '@app/core/lists/paged-rows';
import type { EquipmentTreeNode } from '@app/models/client-relations';
import type { PagedCollection } from '@app/models/paged';

type LoadLevel = (page: number, parentId?: number) => Promise<PagedCollection<EquipmentTreeNode>>;
type Level = PagedRows<EquipmentTreeNode>;

interface Row {
  /** The way to it: a search can find an item beside the one that it stands in. */
  key: string;
  depth: number;
}
export interface NodeRow extends Row {
  node: EquipmentTreeNode;
  isOpen: boolean;
}
/** Stands below a level that is not all there. */
interface EndRow extends Row {
  node?: undefined;
  level: Level;
}

/** The tree as one flat list: thousands of rows cost little when each is drawn once and knows only itself. */
export class EquipmentTree {
  private readonly load: LoadLevel;
  private readonly levels = signal<ReadonlyMap<number, Level>>(new Map());
  private readonly openRows = signal<ReadonlySet<string>>(new Set());

  readonly root: Level;
  readonly rows = computed(() => this.rowsOf(this.root));

  constructor(load: LoadLevel) {
    this.load = load;
    this.root = new PagedRows(inSteps((page) => load(page)));
  }

  toggle({ key, node, isOpen }: NodeRow): void {
    this.openRows.update((open) => new Set(isOpen ? [...open].filter((row) => row !== key) : [...open, key]));
    if (isOpen || this.levels().has(node.id)) return;
    const level = new PagedRows(inSteps((page) => this.load(page, node.id)));
    this.levels.update((levels) => new Map(levels).set(node.id, level));
    void level.reload();
  }

  private rowsOf(level: Level, path = '', depth = 0): (NodeRow | EndRow)[] {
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
