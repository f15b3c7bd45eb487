import type { DocumentState } from './material-assets-document';

/** Goods that left a warehouse for a ticket, as the ticket lists them. */
export interface WritingOffDocument {
  sequentialId: number;
  state: DocumentState;
  docType: 'writing_off';
  fromWarehouse?: { name: string } | null;
  itemsCount: number;
}

export interface WritingOffDocuments {
  collection: WritingOffDocument[] | null;
  policies?: { canAddDocuments?: boolean };
}

/** Goods of the ticket's lines that can be written off. */
export interface WritingOffProposal {
  availableServices: { name: string; quantity: number; service: { nomenclatureItemId: number } }[];
}

export interface WritingOffBody {
  documents: { quantity: number; warehouse_id: number; nomenclature_item_id: number }[];
}
