import type { ServerRecord } from './reference';

export interface CatalogueService {
  id: number;
  name: string;
  price: number;
  nds: number;
  unit: string;
}

/** A line of services or materials of a ticket. */
export interface IssueService {
  sequential_id: number;
  issue_sequential_id: number;
  quantity: number;
  /** Percent; negative for a surcharge. */
  discount: number;
  total: number;
  /** `total` with VAT. */
  total_nds: number;
  /** The VAT rate in percent. */
  nds: number;
  comment: string;
  unit: string;
  can_edit_service: boolean;
  performer?: ServerRecord | null;
  fullpath?: unknown[] | null;
  service: CatalogueService;
}
