import type { Equipment } from './equipment';
import type { PagedRecords } from './paged';
import type { RemainderItem, WarehousePerson } from './warehouse';

export type DocumentType = 'posting' | 'writing_off' | 'moving';
export type DocumentState = 'drafted' | 'waiting_for_approve' | 'waiting_for_receive' | 'accounted';
export type EquipmentCompanyAction = 'add_equipment_company' | 'remove_equipment_company';

export interface DocumentWarehouse {
  id: number;
  sequentialId: number;
  name: string;
}

export type WarehouseSide = 'from' | 'to';

/**
 * The warehouses that each kind of document names: goods that are new to the account come from none, and goods that are
 * used up go to none.
 */
export const WAREHOUSE_SIDES: Readonly<Record<DocumentType, readonly WarehouseSide[]>> = {
  posting: ['to'],
  writing_off: ['from'],
  moving: ['from', 'to'],
};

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
  /** Null means that none are in stock; a missing balance is unknown. */
  fromWarehouseRemainders?: number | null;
  toWarehouseRemainders?: number | null;
}

/** What may be done to a document now, in the server's order. */
export type DocumentStateTransition =
  'wait_of_approving' | 'account_document' | 'wait_of_receiving' | 'revert_to_draft';

export interface DocumentsRequest {
  page: number;
  doc_type?: DocumentType;
  /** Only the account's own list can be searched, and only online. */
  search_string?: string;
}

export interface DocumentItemBody {
  nomenclature_item_id: number;
  quantity: number;
}

/** What the form of an item shows of the chosen goods. `id` is that of the goods. */
export type ItemRelatedAttributes = Pick<
  MaterialAssetsDocumentItem,
  'id' | 'name' | 'unit' | 'itemType' | 'fromWarehouseRemainders' | 'toWarehouseRemainders'
>;

export interface DocumentsPage extends PagedRecords<MaterialAssetsDocument> {
  policies?: { create?: boolean };
}

export interface DocumentItemsPage extends PagedRecords<MaterialAssetsDocumentItem> {
  documentState?: DocumentState;
  policies?: { create_and_update_document?: boolean };
}

export interface DocumentEquipmentsPage extends PagedRecords<Equipment> {
  documentState?: DocumentState;
  policies?: { create?: boolean; create_and_update_document?: boolean };
}
