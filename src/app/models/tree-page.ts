export interface TreePathElement {
  id: number | string;
  type?: string;
  name?: string;
  title?: string;
}

/** An entry of a tree from which agents choose. */
export interface TreeCollectionItem {
  value: string;
  /** Where two entries both have one, it tells them apart instead of the value. */
  code?: string;
  title: string;
  subtitle?: string;
  type: string;
  /** "t" when the entry has children. */
  is_parent: 't' | 'f';
  /** From the top level down to the entry itself. */
  fullpath?: TreePathElement[];
  owner_id?: number | string;
}

/** One page of one level of a tree. */
export interface TreePage<T = TreeCollectionItem> {
  collection: T[];
  page: number;
  is_last_page: boolean;
}
