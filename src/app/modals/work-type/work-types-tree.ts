import type { LoadTreeLevel } from '@app/modals/tree-select/tree-level';
import type { TreeCollectionItem } from '@app/models/tree-page';
import type { WorkTypeNode } from '@app/models/work-type';

type LoadWorkTypes = (params: object) => Promise<WorkTypeNode[] | undefined>;

/** The pause in typing, in milliseconds, after which the search begins. */
const SEARCH_DEBOUNCE = 500;

/** Makes a tree of the account's kinds of work for the tree picker. */
export function workTypesTree(load: LoadWorkTypes, options: object = {}) {
  const loadCollection: LoadTreeLevel = async ({ search, parent_id }) => {
    const nodes = await load({ ...options, search, parent_id });
    return nodes && { collection: nodes.map(toTreeItem), page: 1, is_last_page: true };
  };
  return { loadCollection, isItemSelectable: isWorkType, debounce: SEARCH_DEBOUNCE };
}

export interface WorkTypeItem extends TreeCollectionItem {
  /** The node as the server sent it. */
  node?: WorkTypeNode;
}

/** A kind of work that was chosen before. Only its id is known. */
export const chosenWorkType = (id: number | string): WorkTypeItem => ({
  value: String(id),
  title: '',
  type: 'type',
  is_parent: 'f',
});

/** Groups can be opened but not chosen. */
const isWorkType = ({ type }: TreeCollectionItem): boolean => type !== 'group';

function toTreeItem(node: WorkTypeNode): WorkTypeItem {
  const { id, name, type, isParent, path = [] } = node;
  const fullpath = [...path, { name }].map((element, index) => ({ ...element, id: index }));
  return { value: String(id), title: name, type, is_parent: isParent ? 't' : 'f', fullpath, node };
}
