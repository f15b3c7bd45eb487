import type { EmployeeGroup } from './employee';
import type { RecordParameter } from './record-parameter';
import type { Reference } from './reference';

/** A contact person. Lists have only the first fields; the card has all. */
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

/** The kinds of records whose pages list contacts. */
export type ContactOwnerType = 'company' | 'maintenance_entity';

export interface ContactOwner {
  type: ContactOwnerType;
  sequentialId: number;
}
