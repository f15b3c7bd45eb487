export interface TreePathElement {
  id: number | string;
  type?: string;
  name?: string;
  title?: string;
}

/** An entry of a tree from which agents choose. */
export interface TreeCollectionItem {
  value: string;
  /** Where two entries both have a code, they are compared by it and not by their value. */
  code?: string;
  title: string;
  subtitle?: string;
  type: string;
  /** "t" when the entry has children. */
  is_parent: 't' | 'f';
  /** The entries above it and the entry itself, from the top level down. */
  fullpath?: TreePathElement[];
  owner_id?: number | string;
}

/** One page of one level of a tree. */
export interface TreePage<T = TreeCollectionItem> {
  collection: T[];
  page: number;
  is_last_page: boolean;
}
