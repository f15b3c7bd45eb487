import type { Reference, ServerRecord } from './reference';

interface Related {
  id: number;
  name: string;
  active?: boolean;
}

export interface RelatedCompany extends Related {
  category?: { name?: string; color: string } | null;
  /** HTML. */
  warning?: string | null;
}

export interface RelatedAgreement extends Related {
  sequentialId?: number;
  /** "agreement-inactive", "with-active-periods", "with-future-periods" or "without-active-periods". */
  state?: string;
  /** HTML. */
  warning?: string | null;
}

/** The client, contract, service aim and equipment of a ticket. */
export interface ClientRelations {
  company: RelatedCompany;
  contact: Related;
  agreement: RelatedAgreement;
  maintenanceEntity: Related;
  equipments: { id: number; name?: string }[];
}

/** The same as a record or an answer gives it: any part may be missing. */
export type GivenRelations = { [Field in keyof ClientRelations]?: ClientRelations[Field] | null };

/** The field that the agent has changed. The server then says what fits. */
export type RelationFieldTrigger =
  | ''
  | 'work_type'
  | 'client'
  | 'agreement_id'
  | 'maintenance_entity_id'
  | 'equipment_ids'
  | 'custom_parameters_changed';

/** What the server chooses for the other fields. In a new ticket a missing field becomes "none". */
export interface RelationFieldsSelectedValues extends Partial<ClientRelations> {
  type?: Reference;
  priority?: Reference & { color?: string };
  deadline?: string;
  assignee?: Reference & { avatar_url?: string };
  group?: Reference;
}

export interface RelationFieldsAnswer {
  selectedValues: RelationFieldsSelectedValues;
  /** Sent with the requests of the equipment tree, unchanged. */
  collectionParams: ServerRecord;
}

/** An item of the equipment tree. It knows all items above and below it, even those that are not loaded. */
export interface EquipmentTreeNode {
  id: number;
  displayName: string;
  isParent: boolean;
  /** From the top level down to the item itself. */
  ancestors: { id: number; displayName: string }[];
  /** At any depth. */
  descendantIds: number[];
}
