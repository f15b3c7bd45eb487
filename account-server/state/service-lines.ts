import type { Row } from './table';

/** What a ticket's client pays for: a service or goods with its quantity. */
export interface ServiceLine extends Row {
  issueId: number;
  goodsId: number;
  quantity: number;
  /** Per cent; below zero it is a surcharge. */
  discount: number;
  total: number;
  /** The part of the total that is VAT. */
  totalVat: number;
  comment: string;
  performerId: number | null;
  editable: boolean;
}
