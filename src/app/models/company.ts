import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';
import type { EmployeeGroup } from './employee';
import type { RecordParameter } from './record-parameter';

/** Latitude, longitude. */
type Coordinates = [number, number];

/** A client company. Lists have only its name and address; the card has all fields. */
export interface Company {
  id: number;
  sequentialId: number;
  name: string;
  active: boolean;
  additionalName?: string;
  address?: { stringValue: string; coordinates?: Coordinates | null };
  category?: { name?: string; color: string };
  /** HTML. */
  comment?: string;
  email?: string;
  phone?: string;
  site?: string;
  defaultAssignee?: { id: number; name: string; sequentialId?: number };
  defaultAssigneeGroup?: EmployeeGroup;
  defaultAssigneeId?: number;
  parameters?: RecordParameter[];
  attachmentsCount?: number;
  contactsCount?: number;
  equipmentsCount?: number;
  issuesCount?: number;
  maintenanceEntitiesCount?: number;
  canShowAttachments?: boolean;
  canShowCard?: boolean;
  canShowContacts?: boolean;
  canShowEquipments?: boolean;
  canCreateEquipment?: boolean;
  canShowIssues?: boolean;
  canShowMaintenanceEntities?: boolean;
  isPlanPresent?: boolean;
  canShowPlan?: boolean;
}

/** A company in the form in which the request for a single company gets it. */
export interface LegacyCompany {
  id: number;
  sequential_id: number;
  name: string;
  additional_name?: string;
  address?: string;
  address_coordinates?: Coordinates;
  comment?: string;
  email?: string;
  phone?: string;
  site?: string;
  default_assignee?: { id: number; name: string; sequential_id?: number };
  default_assignee_group?: EmployeeGroup;
  default_assignee_id?: number;
  parameters?: { field_type: CustomParameterFieldType; name: string; code: string; value: unknown }[];
  attachments_count?: number;
  contacts_count?: number;
  equipments_count?: number;
  issues_count?: number;
  maintenance_entities_count?: number;
  can_show_attachments?: boolean;
  can_show_card?: boolean;
  can_show_contacts?: boolean;
  can_show_equipments?: boolean;
  can_create_equipment?: boolean;
  can_show_issues?: boolean;
  can_show_maintenance_entities?: boolean;
  is_plan_present?: boolean;
  can_show_plan?: boolean;
}
