import {
  type DocumentType,
  type MaterialAssetsDocumentItem,
  WAREHOUSE_SIDES,
} from '@app/models/material-assets-document';

type Balances = Pick<MaterialAssetsDocumentItem, 'fromWarehouseRemainders' | 'toWarehouseRemainders'>;

/** What the warehouses of a document have of some goods, each with the end of its text's key. */
export function balancesOf(docType: DocumentType, goods: Balances = {}) {
  const sides = WAREHOUSE_SIDES[docType];
  return sides.map((side) => ({
    text: sides.length > 1 ? `remain-${side}` : 'remain',
    balance: goods[`${side}WarehouseRemainders`],
  }));
}

/** Null counts as none in stock. Of an unknown balance nobody can say that it is too small. */
export function exceedsStock(docType: DocumentType, quantity: number, goods: Balances = {}): boolean {
  const { fromWarehouseRemainders: inStock } = goods;
  return docType !== 'posting' && inStock !== undefined && quantity > (inStock ?? 0);
}
