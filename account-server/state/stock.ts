import type { Row } from './table';

export interface GoodsGroup extends Row {
  name: string;
}

export type GoodsKind = 'product' | 'material' | 'service' | 'work';

/** What the company sells, uses up or does. */
export interface Goods extends Row {
  name: string;
  unit: string;
  code: string;
  kind: GoodsKind;
  price: number;
  /** Per cent. */
  vat: number;
  groupId: number;
}

/** Only these lie in warehouses. */
export const isStored = ({ kind }: Goods): boolean => kind === 'product' || kind === 'material';

export interface Warehouse extends Row {
  name: string;
  active: boolean;
  externalId: string;
  assigneeIds: number[];
  observerIds: number[];
  /** Quantities by the ids of the goods. */
  stock: Map<number, number>;
}

export type DocumentKind = 'posting' | 'writing_off' | 'moving';
export type DocumentState = 'drafted' | 'waiting_for_approve' | 'waiting_for_receive' | 'accounted';

export interface DocumentItem {
  id: number;
  goodsId: number;
  quantity: number;
}

export interface StockDocument extends Row {
  kind: DocumentKind;
  state: DocumentState;
  createdAt: string;
  accountedAt: string;
  fromId: number | null;
  toId: number | null;
  authorId: number;
  description: string;
  issueId: number | null;
  companyId: number | null;
  items: DocumentItem[];
  equipmentIds: number[];
  equipmentCompanyAction: string | null;
}
