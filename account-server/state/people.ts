import type { Row } from './table';

export interface Group extends Row {
  name: string;
}

export interface Permission {
  active: boolean;
  /** The relations to a ticket of which one must hold. */
  additional_roles?: string[];
}

export interface Restriction {
  work_type?: { blacklist: number[]; whitelist: number[] };
  current_status?: { blacklist: number[]; whitelist: number[] };
  boolean_restrictions?: { empty_assignee: boolean };
}

export interface Role extends Row {
  name: string;
  permissions: Record<string, Permission>;
  restrictions: Record<string, Restriction>;
}

export interface Employee extends Row {
  name: string;
  position: string;
  email: string;
  phone: string;
  avatarUrl: string | null;
  roleIds: number[];
  groupIds: number[];
  /** Where the phone was seen last. */
  coordinate: [number, number] | null;
  /** Only people with a sign-in have these. */
  login?: string;
  password?: string;
  /** Asks for a code from an e-mail after the password. */
  needsCode?: boolean;
  /** What the app shows this person beside tickets. */
  sections: Record<string, boolean>;
}
