import type { Account } from '../state/account';
import type { Equipment } from '../state/equipment';
import { agreementReference } from './clients';
import { equipmentName } from './equipment-name';
import { locationOf } from './locations';

export interface EquipmentNode {
  id: number;
  sequential_id: number;
  display_name: string;
  children: EquipmentNode[];
}

/** The items as a tree. An item whose parent is not among them stands at the top. */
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

/** The whole item, as lists and cards carry it. */
export function equipmentRecord(account: Account, item: Equipment) {
  const nested = account.equipment.rows.filter(({ parentId }) => parentId === item.id);
  return {
    id: item.id,
    sequentialId: item.number,
    displayName: equipmentName(account, item),
    comment: item.comment,
    parentId: item.parentId,
    isParent: nested.length > 0,
    nestedEquipmentsCount: nested.length,
    inventoryNumber: item.inventoryNumber,
    serialNumber: item.serialNumber,
    ...classesOf(account, item),
    ...ownersOf(account, item),
    parameters: account.equipmentParameters.map((definition) => ({
      code: definition.code,
      name: definition.name,
      fieldType: definition.fieldType,
      fieldTypeValues: definition.options,
      value: item.parameters[definition.code] ?? null,
      required: definition.required,
    })),
    issuesCount: account.issues.rows.filter(({ equipmentIds }) => equipmentIds.includes(item.id)).length,
    attachmentsCount: item.files.length,
    isPlanPresent: false,
    ...rightsTo(item),
  };
}

function classesOf(account: Account, item: Equipment) {
  const reference = (id: number | null) => {
    const found = account.equipmentClasses.withId(id);
    return found && { id: found.id, name: found.name, description: found.description };
  };
  return {
    equipmentKind: reference(item.kindId),
    equipmentManufacturer: reference(item.makerId),
    equipmentModel: reference(item.modelId),
  };
}

function ownersOf(account: Account, item: Equipment) {
  const owner = (row?: { id: number; number: number; name: string; active: boolean }) =>
    row && { id: row.id, sequentialId: row.number, name: row.name, active: row.active };
  const warehouse = account.warehouses.withId(item.warehouseId);
  return {
    companyId: item.companyId,
    company: owner(account.companies.withId(item.companyId)),
    maintenanceEntity: owner(account.aims.withId(item.aimId)),
    warehouse: warehouse && { name: warehouse.name, sequentialId: warehouse.number },
    agreements: item.agreementIds
      .map((id) => agreementReference(account, id))
      .filter((agreement) => agreement !== null)
      .map(({ id, sequential_id, name, indication_class_name }) => ({
        id,
        sequentialId: sequential_id,
        name,
        title: name,
        indicationClassName: indication_class_name,
      })),
    selectedInheritedData: locationOf(account, item),
  };
}

function rightsTo({ isClosed = false }: Equipment) {
  return {
    canUpdateAgreements: !isClosed,
    canUpdateTypeManufacturerModel: !isClosed,
    canUpdateCompanyAndMaintenanceEntity: !isClosed,
    canUpdateSerialAndInventoryNumber: !isClosed,
    canUpdateCustomParam: !isClosed,
    canShowCard: !isClosed,
    canCreateIssue: !isClosed,
    canShowIssues: !isClosed,
    canShowAttachments: !isClosed,
    canCreateAttachments: !isClosed,
    canDeleteAttachments: !isClosed,
    canShowPlan: false,
  };
}
