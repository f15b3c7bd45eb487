import type { DirectoryItem } from './directory-item';

/** The stored entries of one directory. */
export interface Directory {
  code: string;
  name?: string | null;
  items: DirectoryItem[];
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
