import type { RowEntry } from '@app/components/association-row/association-row.component';

/** A record in a list of the server. The pickers return it unchanged. */
export interface AssociationEntry extends RowEntry {
  /** Entries such as "none" have a text like "" or "-1". */
  id?: number | string | null;
  avatar_url?: string | null;
}

export interface AssociationGroup extends AssociationEntry {
  items?: AssociationEntry[] | null;
}

/** The first part holds groups or entries. */
export type AssociationPageAnswer = [collection: AssociationGroup[], isLastPage: boolean];

/** A group and one of its entries. Without a value both have an empty id. */
export type TwoLevelAssociationValue = [group: AssociationEntry, item: AssociationEntry];
