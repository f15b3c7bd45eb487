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

/** Whom a ticket serves, under which contract, where, and the equipment that it is about. */
export interface ClientRelations {
  company: RelatedCompany;
  contact: Related;
  agreement: RelatedAgreement;
  maintenanceEntity: Related;
  equipments: { id: number; name?: string }[];
}

/** Of what a record or an answer tells, any part can be missing. */
export type GivenRelations = { [Field in keyof ClientRelations]?: ClientRelations[Field] | null };

/** The relation that the agent has changed, from which the server derives the others. */
export type RelationFieldTrigger =
  | ''
  | 'work_type'
  | 'client'
  | 'agreement_id'
  | 'maintenance_entity_id'
  | 'equipment_ids'
  | 'custom_parameters_changed';

/** What the server would choose now. A form for a new ticket takes over also what is missing, as "none". */
export interface RelationFieldsSelectedValues extends Partial<ClientRelations> {
  type?: Reference;
  priority?: Reference & { color?: string };
  deadline?: string;
  assignee?: Reference & { avatar_url?: string };
  group?: Reference;
}

export interface RelationFieldsAnswer {
  selectedValues: RelationFieldsSelectedValues;
  /** For the requests of the equipment tree, unchanged. */
  collectionParams: ServerRecord;
}

/** An item of the equipment tree, which knows all above and below it, also what was not loaded. */
export interface EquipmentTreeNode {
  id: number;
  displayName: string;
  isParent: boolean;
  /** From the top level down to the item itself. */
  ancestors: { id: number; displayName: string }[];
  /** At any depth. */
  descendantIds: number[];
}
