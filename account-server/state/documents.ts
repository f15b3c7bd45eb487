import type { Account } from './account';
import type { DocumentState, Goods, StockDocument } from './stock';

export type Transition = 'wait_of_approving' | 'account_document' | 'wait_of_receiving' | 'revert_to_draft';

export const DOCUMENT_DEFAULTS: Omit<
  StockDocument,
  'id' | 'number' | 'kind' | 'createdAt' | 'accountedAt' | 'authorId'
> = {
  state: 'drafted',
  fromId: null,
  toId: null,
  description: '',
  issueId: null,
  companyId: null,
  items: [],
  equipmentIds: [],
  equipmentCompanyAction: null,
};

const REACHED: Record<Transition, DocumentState> = {
  wait_of_approving: 'waiting_for_approve',
  account_document: 'accounted',
  wait_of_receiving: 'waiting_for_receive',
  revert_to_draft: 'drafted',
};

/** Goods that move are approved where they leave and received where they arrive. */
export function transitionsOf({ state, kind }: StockDocument): Transition[] {
  switch (state) {
    case 'drafted':
      return ['wait_of_approving'];
    case 'waiting_for_approve':
      return [kind === 'moving' ? 'wait_of_receiving' : 'account_document', 'revert_to_draft'];
    case 'waiting_for_receive':
      return ['account_document', 'revert_to_draft'];
    case 'accounted':
      return [];
  }
}

/** The first goods of which the warehouse has less than the document takes from it. */
export function missingGoods(
  account: Account,
  { fromId, items }: Pick<StockDocument, 'fromId' | 'items'>,
): Goods | undefined {
  const stock = account.warehouses.withId(fromId)?.stock;
  const missing = stock && items.find(({ goodsId, quantity }) => (stock.get(goodsId) ?? 0) < quantity);
  return missing && account.goods.getById(missing.goodsId);
}

export function changeState(account: Account, document: StockDocument, transition: Transition): void {
  document.state = REACHED[transition];
  if (document.state !== 'accounted') return;
  document.accountedAt = account.time();
  for (const { goodsId, quantity } of document.items) {
    move(account, document.fromId, goodsId, -quantity);
    move(account, document.toId, goodsId, quantity);
  }
  for (const item of account.equipment.withIds(document.equipmentIds)) item.warehouseId = document.toId;
}

function move(account: Account, warehouseId: number | null, goodsId: number, change: number): void {
  const stock = account.warehouses.withId(warehouseId)?.stock;
  stock?.set(goodsId, sumOf(stock.get(goodsId) ?? 0, change));
}

/** In binary fractions 1 less 0.9 is a little less than 0.1, which then couldn't be written off. */
export const sumOf = (quantity: number, change: number): number => Number((quantity + change).toFixed(5));
