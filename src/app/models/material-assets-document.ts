import type { RemainderItem, WarehousePerson } from './warehouse';

export type DocumentType = 'posting' | 'writing_off' | 'moving';
export type DocumentState = 'drafted' | 'waiting_for_approve' | 'waiting_for_receive' | 'accounted';
export type EquipmentCompanyAction = 'add_equipment_company' | 'remove_equipment_company';

export interface DocumentWarehouse {
  id: number;
  sequentialId: number;
  name: string;
}

/** An inventory document: goods and equipment that enter, leave or change a warehouse. */
export interface MaterialAssetsDocument {
  id: number;
  sequentialId: number;
  docType: DocumentType;
  state: DocumentState;
  accountedAt: string;
  createdAt: string;
  fromWarehouse?: DocumentWarehouse | null;
  toWarehouse?: DocumentWarehouse | null;
  author: WarehousePerson;
  /** HTML. */
  description?: string | null;
  issueSequentialId?: number | null;
  company?: { name: string; sequentialId: number; category?: { color: string } } | null;
  equipmentsCount?: number | null;
  documentItemsCount?: number | null;
  equipmentCompanyAction?: EquipmentCompanyAction | null;
}

export interface MaterialAssetsDocumentItem extends RemainderItem {
  /** Null counts as none in stock; a missing balance is unknown. */
  fromWarehouseRemainders?: number | null;
  toWarehouseRemainders?: number | null;
}
