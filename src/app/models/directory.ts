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

/** The query parameters that lead to a page of a level; those of the top level name no parent. */
export interface DirectoryPageQuery {
  page: number;
  parent_id?: string;
  parent_type?: string;
}

/** How far the newest download of a whole directory has come. */
export interface DirectoryDownload {
  code: string;
  startedAt: number;
  /** What has come; nothing any more once all of it has become the directory's copy. */
  items: TreeCollectionItem[];
  /** The next page first. Where a page leads to others, they follow when it has come. */
  missing: DirectoryPageQuery[];
}
