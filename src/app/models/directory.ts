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

/** The query for a page of one level. At the top level it names no parent. */
export interface DirectoryPageQuery {
  page: number;
  parent_id?: string;
  parent_type?: string;
}

/** The state of the newest download of a whole directory. */
export interface DirectoryDownload {
  code: string;
  startedAt: number;
  /** The entries that have come. Emptied when they have become the directory's copy. */
  items: TreeCollectionItem[];
  /** The pages still to load, the next one first. A page can add further pages. */
  missing: DirectoryPageQuery[];
}
