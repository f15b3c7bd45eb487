import type { Reference } from './reference';

export type Performer = Reference & { avatar_url?: string | null };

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
  discount?: number | null;
  total: number;
  /** The part of `total` that is VAT. */
  total_nds: number;
  /** The VAT rate in percent; missing when there is no VAT. */
  nds?: number | null;
  comment?: string | null;
  unit: string;
  can_edit_service: boolean;
  performer?: Performer | null;
  fullpath?: unknown[] | null;
  service: CatalogueService;
}

/** What the form of a line begins with. For a new line only the first four fields come. */
export interface IssueServiceForm {
  comment?: string | null;
  quantity?: number | null;
  discount?: number | null;
  can_edit_service?: boolean;
  service?: CatalogueService;
  unit?: string | null;
  performer?: Performer | null;
  total?: number | null;
  total_nds?: number | null;
}

export interface IssueServiceBody {
  service: {
    service_id: number;
    quantity: number;
    discount: number;
    performer_id: number | null;
    comment: string;
    total: number;
    total_nds: number;
  };
}
