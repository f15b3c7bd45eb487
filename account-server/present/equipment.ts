import type { Account } from '../state/account';
import type { Equipment } from '../state/equipment';

export function equipmentName(account: Account, { kindId, makerId, modelId }: Equipment): string {
  return account.equipmentClasses
    .withIds([kindId, makerId, modelId].filter((id) => id !== null))
    .map(({ name }) => name)
    .join(' ');
}

export interface EquipmentNode {
  id: number;
  sequential_id: number;
  display_name: string;
  children: EquipmentNode[];
}

/** The given items as a tree: an item stands below its parent when that is among them. */
export function equipmentTree(account: Account, ids: number[]): EquipmentNode[] {
  const items = account.equipment.withIds(ids);
  const childrenOf = (parentId: number): EquipmentNode[] =>
    items.filter((item) => item.parentId === parentId).map(node);
  const node = (item: Equipment): EquipmentNode => ({
    id: item.id,
    sequential_id: item.number,
    display_name: equipmentName(account, item),
    children: childrenOf(item.id),
  });
  return items.filter(({ parentId }) => parentId === null || !ids.includes(parentId)).map(node);
}
