import { pageOf } from '../http/paging';
import type { Fields } from '../http/values';
import { text } from '../http/values';

/** A record as the tree pickers show it: they open one level after the other and search through all. */
export interface TreeNode {
  id: number;
  number: number;
  type: string;
  title: string;
  subtitle?: string;
  parentId: number | null;
}

function pathTo(nodes: TreeNode[], node: TreeNode): object[] {
  const parent = nodes.find(({ id }) => id === node.parentId);
  const { id, number, type, title } = node;
  return [...(parent ? pathTo(nodes, parent) : []), { id, sequential_id: number, type, name: title, title }];
}

export function treeItem(nodes: TreeNode[], node: TreeNode) {
  return {
    value: String(node.id),
    code: String(node.id),
    type: node.type,
    title: node.title,
    subtitle: node.subtitle,
    is_parent: nodes.some(({ parentId }) => parentId === node.id) ? 't' : 'f',
    fullpath: pathTo(nodes, node),
  };
}

export function treePage(nodes: TreeNode[], query: Fields) {
  const search = text(query['search']).toLowerCase();
  const parent = text(query['parent_id']);
  const found = nodes.filter(({ title, subtitle = '', parentId }) =>
    search ? `${title} ${subtitle}`.toLowerCase().includes(search) : String(parentId ?? '') === parent,
  );
  const { rows, page, isLast } = pageOf(found, query);
  return { collection: rows.map((node) => treeItem(nodes, node)), page, is_last_page: isLast };
}
