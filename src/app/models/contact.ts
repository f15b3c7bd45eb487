import type { EmployeeGroup } from './employee';
import type { RecordParameter } from './record-parameter';
import type { Reference } from './reference';

/** A contact person. Lists carry only the first fields; the card carries all. */
export interface Contact {
  id: number;
  sequentialId: number;
  fullName: string;
  position?: string;
  company?: { id?: number; sequentialId?: number; name: string };
  /** HTML. */
  comment?: string;
  defaultAssignee?: Reference;
  defaultAssigneeGroup?: EmployeeGroup;
  defaultAssigneeId?: number;
  telegramUsername?: string;
  email?: string;
  phone?: string;
  mobilePhone?: string;
  parameters?: RecordParameter[];
  type?: string;
  canShowIssues?: boolean;
  issuesCount?: number;
}

/** Whose page lists a contact. */
export type ContactOwnerType = 'company' | 'maintenance_entity';

export interface ContactOwner {
  type: ContactOwnerType;
  sequentialId: number;
}
