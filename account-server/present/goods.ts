import type { TreeNode } from './trees';
import type { Account } from '../state/account';
import type { Goods } from '../state/stock';

/** Goods below their groups; the pickers let only the goods be chosen, by the type that they are given. */
export function goodsTree(account: Account, goods: Goods[], type: string): TreeNode[] {
  const groups = account.goodsGroups.rows.filter(({ id }) => goods.some(({ groupId }) => groupId === id));
  return [
    ...groups.map(({ id, number, name }) => ({ id, number, type: 'group', title: name, parentId: null })),
    ...goods.map(({ id, number, name, code, groupId }) => ({
      id,
      number,
      type,
      title: name,
      subtitle: code,
      parentId: groupId,
    })),
  ];
}
