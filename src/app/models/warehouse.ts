/**
 * An employee who is responsible for a warehouse or has written a document. The server writes the avatar's key in two
 * ways.
 */
export interface WarehousePerson {
  id: number;
  name: string;
  avatar_url?: string;
  avatarUrl?: string;
}

export interface Warehouse {
  id: number;
  sequentialId: number;
  name: string;
  active: boolean;
  externalId?: string | null;
  assignees: WarehousePerson[] | null;
  observers: WarehousePerson[] | null;
  remaindersCount?: number | null;
  equipmentsCount?: number | null;
  policies?: { show_remainders?: boolean; show_equipments?: boolean } | null;
}

export type NomenclatureItemType = 'product' | 'material' | 'service' | 'work';

/** Goods in a warehouse. */
export interface RemainderItem {
  id: number;
  nomenclatureItemId: number;
  /** May have a fraction, and may be negative. */
  quantity: number;
  name: string;
  unit: string;
  vendorCode?: string | null;
  itemType: NomenclatureItemType;
}
