import {
  type DocumentType,
  type MaterialAssetsDocumentItem,
  WAREHOUSE_SIDES,
} from '@app/models/material-assets-document';

type Balances = Pick<MaterialAssetsDocumentItem, 'fromWarehouseRemainders' | 'toWarehouseRemainders'>;

/** The stock of some goods in the document's warehouses, each with the end of its text's key. */
export function balancesOf(docType: DocumentType, goods: Balances = {}) {
  const sides = WAREHOUSE_SIDES[docType];
  return sides.map((side) => ({
    text: sides.length > 1 ? `remain-${side}` : 'remain',
    balance: goods[`${side}WarehouseRemainders`],
  }));
}

/** Null means that none are in stock. An unknown stock is never exceeded. */
export function exceedsStock(docType: DocumentType, quantity: number, goods: Balances = {}): boolean {
  const { fromWarehouseRemainders: inStock } = goods;
  return docType !== 'posting' && inStock !== undefined && quantity > (inStock ?? 0);
}
