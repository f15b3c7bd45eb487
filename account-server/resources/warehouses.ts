import { records } from '../http/paging';
import type { Routes } from '../http/routes';
import { number, text } from '../http/values';
import { equipmentRecord } from '../present/equipment';
import { employeeReference } from '../present/people';
import type { Account } from '../state/account';
import type { Warehouse } from '../state/stock';

function warehouseRecord(account: Account, warehouse: Warehouse) {
  return {
    id: warehouse.id,
    sequentialId: warehouse.number,
    name: warehouse.name,
    active: warehouse.active,
    externalId: warehouse.externalId,
    assignees: account.employees.withIds(warehouse.assigneeIds).map(employeeReference),
    observers: account.employees.withIds(warehouse.observerIds).map(employeeReference),
    remaindersCount: warehouse.stock.size,
    equipmentsCount: account.equipment.rows.filter(({ warehouseId }) => warehouseId === warehouse.id).length,
    policies: { show_remainders: true, show_equipments: true },
  };
}

export const warehouseRoutes: Routes = {
  'GET warehouses': ({ account, query }) => {
    const search = text(query['search_string']).toLowerCase();
    const found = account.warehouses.rows.filter(({ name }) => name.toLowerCase().includes(search));
    return records(found, query, (warehouse) => warehouseRecord(account, warehouse));
  },
  'GET warehouses/:warehouse': ({ account, params }) =>
    warehouseRecord(account, account.warehouses.get(params['warehouse'])),

  'GET warehouses/:warehouse/remainders/items': ({ account, params, query }) => {
    const warehouse = account.warehouses.get(params['warehouse']);
    return records([...warehouse.stock], query, ([goodsId, quantity]) => {
      const { name, unit, code, kind } = account.goods.getById(goodsId);
      // The same goods lie in several warehouses, in each as a row of its own.
      const id = warehouse.id * 1e6 + goodsId;
      return { id, nomenclatureItemId: goodsId, name, quantity, unit, vendorCode: code, itemType: kind };
    });
  },
  'GET warehouses/:warehouse/remainders': ({ account, params, query }) => ({
    warehouseReminders:
      account.warehouses.get(params['warehouse']).stock.get(number(query['nomenclature_item_id']) ?? 0) ??
      null,
  }),
  'GET warehouses/:warehouse/equipments': (call) => {
    const { id } = call.account.warehouses.get(call.params['warehouse']);
    const kept = call.account.equipment.rows.filter(({ warehouseId }) => warehouseId === id);
    return records(kept, call.query, (item) => equipmentRecord(call.account, item));
  },

  'GET collections/issues/material_assets/new_document/warehouses': ({ account, query }) => {
    const search = text(query['search_string']).toLowerCase();
    const found = account.warehouses.rows.filter(
      ({ name, active }) => active && name.toLowerCase().includes(search),
    );
    return records(found, query, ({ id, number: sequentialId, name }) => ({ id, sequentialId, name }));
  },
};
