import type { RecordParameter } from './record-parameter';
import type { TreeCollectionItem, TreePathElement } from './tree-page';

interface EquipmentOwner {
  id: number;
  sequentialId: number;
  name: string;
  active: boolean;
}

export interface EquipmentAgreement {
  id: number;
  sequentialId: number;
  name?: string;
  title?: string;
  indicationClassName?: string;
}

/** One level of the place of an item: a client, a site, or equipment in which the item stands. */
export type PlacePart = TreePathElement & { sequential_id?: number };

/** An entry of the location tree. */
export type EquipmentPlace = Omit<TreeCollectionItem, 'fullpath'> & { fullpath?: PlacePart[] };

export interface Equipment {
  id: number;
  sequentialId: number;
  displayName: string;
  /** HTML. */
  comment?: string | null;
  parentId?: number | null;
  isParent?: boolean | null;
  companyId?: number | null;
  inventoryNumber?: string | null;
  serialNumber?: string | null;
  /** The place from which the item takes its client and site. */
  selectedInheritedData?: EquipmentPlace | null;
  equipmentKind?: { id: number; name: string } | null;
  equipmentManufacturer?: { id: number; name: string } | null;
  equipmentModel?: { id: number; name: string; description?: string } | null;
  company?: EquipmentOwner | null;
  maintenanceEntity?: EquipmentOwner | null;
  agreements?: EquipmentAgreement[] | null;
  parameters?: RecordParameter[] | null;
  canUpdateAgreements?: boolean | null;
  canUpdateTypeManufacturerModel?: boolean | null;
  canUpdateCompanyAndMaintenanceEntity?: boolean | null;
  canUpdateSerialAndInventoryNumber?: boolean | null;
  canUpdateCustomParam?: boolean | null;
  canShowIssues?: boolean | null;
  canShowAttachments?: boolean | null;
  canCreateAttachments?: boolean | null;
  canDeleteAttachments?: boolean | null;
  /** Only false forbids to open the card. */
  canShowCard?: boolean | null;
  canCreateIssue?: boolean | null;
  issuesCount?: number | null;
  attachmentsCount?: number | null;
  nestedEquipmentsCount?: number | null;
  isPlanPresent?: boolean | null;
  canShowPlan?: boolean | null;
  warehouse?: { name: string; sequentialId: number } | null;
}
