import { treeItem, type TreeNode } from './trees';
import type { Account } from '../state/account';
import type { Equipment } from '../state/equipment';
import { equipmentName } from './equipment-name';

/** The places at which equipment can stand: a client, a service aim, or other equipment. */
export function locations(account: Account): TreeNode[] {
  const companies = account.companies.rows.map(({ id, number, name }) => ({
    id,
    number,
    type: 'company',
    title: name,
    parentId: null,
  }));
  const aims = account.aims.rows.map(({ id, number, name, companyId }) => ({
    id,
    number,
    type: 'maintenance_entity',
    title: name,
    parentId: companyId,
  }));
  const items = account.equipment.rows.map((item) => ({
    id: item.id,
    number: item.number,
    type: 'equipment',
    title: equipmentName(account, item),
    subtitle: item.serialNumber,
    parentId: item.parentId ?? item.aimId ?? item.companyId,
  }));
  return [...companies, ...aims, ...items];
}

/** The place of an item, with the path down to the item itself. */
export function locationOf(account: Account, item: Equipment) {
  const nodes = locations(account);
  const own = nodes.find(({ id }) => id === item.id);
  const place = nodes.find(({ id }) => id === own?.parentId);
  return own && place ? { ...treeItem(nodes, place), fullpath: treeItem(nodes, own).fullpath } : null;
}
