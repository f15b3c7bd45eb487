import type { StoredFile } from './issues';
import type { Row } from './table';

/** A kind, a maker below it or a model below that. */
export interface EquipmentClass extends Row {
  level: 'kind' | 'maker' | 'model';
  name: string;
  parentId: number | null;
  /** HTML, of models only. */
  description?: string;
}

export interface Equipment extends Row {
  kindId: number | null;
  makerId: number | null;
  modelId: number | null;
  serialNumber: string;
  inventoryNumber: string;
  comment: string;
  companyId: number | null;
  aimId: number | null;
  warehouseId: number | null;
  parentId: number | null;
  agreementIds: number[];
  parameters: Record<string, unknown>;
  files: StoredFile[];
  /** Agents may see that it exists, and no more. */
  isClosed?: boolean;
}

export interface ServicePeriod extends Row {
  startDate: string;
  endDate: string;
  reminderDate: string | null;
  cost: number;
  paid: boolean;
  postpay: boolean;
  comment: string;
}

export interface Agreement extends Row {
  title: string;
  active: boolean;
  companyIds: number[];
  aimIds: number[];
  assigneeId: number | null;
  groupId: number | null;
  observerIds: number[];
  periods: ServicePeriod[];
  /** As the contract's card shows them. */
  parameters?: { code: string; name: string; fieldType: string; value: unknown }[];
  /** Shown to whoever chooses this contract for a ticket. */
  warning?: string;
  isClosed?: boolean;
}
