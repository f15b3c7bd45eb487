import type { RowEntry } from '@app/components/association-row/association-row.component';

/** A record of a collection as the server sends it; the pickers answer it as it came. */
export interface AssociationEntry extends RowEntry {
  /** Blank and special entries carry a text such as "" or "-1". */
  id?: number | string | null;
  avatar_url?: string | null;
}

export interface AssociationGroup extends AssociationEntry {
  items?: AssociationEntry[] | null;
}

/** Groups where the collection comes grouped, entries otherwise. */
export type AssociationPageAnswer = [collection: AssociationGroup[], isLastPage: boolean];

/** A group and one of its entries. A picker without a value takes two records with an empty id. */
export type TwoLevelAssociationValue = [group: AssociationEntry, item: AssociationEntry];
