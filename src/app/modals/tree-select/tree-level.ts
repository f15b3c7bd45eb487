import type { PickerRows } from '@app/core/lists/picker-rows';
import type { MaybeReading } from '@app/core/records/reading';
import type { TreeCollectionItem, TreePage } from '@app/models/tree-page';

/** Asks the caller's loader for a page of the top level, or of the children of one parent. */
export interface TreeLevelRequest {
  /** Only for the top level. The loader returns matches from any depth, each with its `fullpath`. */
  search?: string;
  parent_id?: string;
  parent_type?: string;
  owner_id?: number | string;
  page: number;
}

/** After a failure the loader rejects or returns nothing. An empty page says that there are no items. */
export type LoadTreeLevel = (request: TreeLevelRequest) => Promise<MaybeReading<TreePage>>;

export type TreeLevel = PickerRows<TreeCollectionItem>;

/** The levels loaded so far, by the keys of their parents. */
export type TreeLevels = ReadonlyMap<string, TreeLevel>;

export interface TreeParent {
  parentId: string;
  parentType: string;
  ownerId?: number | string;
}

/** Returns a key by which the levels of two parents are told apart. */
export type UniqKeyBuilder = (item: Pick<TreeCollectionItem, 'value' | 'type' | 'owner_id'>) => string;

export const ROOT_ID = 'ROOT';

export const valueAndType: UniqKeyBuilder = ({ value, type }) => `${value}/${type}`;

/** The current choice may come from a form, which keeps numbers. */
export type SelectedTreeItem = Pick<TreeCollectionItem, 'type' | 'code'> & { value: number | string | null };
