import type { TreeCollectionItem } from './tree-page';

/** The stored entries of one directory. */
export interface Directory {
  code: string;
  name?: string | null;
  items: TreeCollectionItem[];
  /** Epoch milliseconds of the last write. */
  updatedAt: number;
}

export interface DirectorySummary {
  code: string;
  name?: string | null;
  itemsCount: number;
  groupsCount: number;
  updatedAt: number;
}
