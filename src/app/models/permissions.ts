export const PermissionSection = {
  ISSUES: 0,
  COMPANIES: 1,
  CONTACTS: 2,
  EQUIPMENTS: 3,
  MAINTENANCE_ENTITIES: 4,
  AGREEMENTS: 5,
  WAREHOUSES: 6,
  GROUPS: 7,
  EMPLOYEES: 8,
  OTHER: 9,
} as const;

export interface PermissionEntry {
  active: boolean;
  /** The employee needs at least one of these relations to the ticket. */
  additional_roles?: string[] | null;
}

/** By role, section and action. */
export type EmployeePermissions = Partial<
  Record<string, Partial<Record<number, Partial<Record<string, PermissionEntry>>>>>
>;

export interface RestrictionLists {
  blacklist?: number[] | null;
  whitelist?: number[] | null;
}

export interface ActionRestrictions {
  work_type?: RestrictionLists;
  current_status?: RestrictionLists;
  boolean_restrictions?: { empty_assignee?: boolean };
}

/** By role and action. */
export type EmployeeRestrictions = Partial<Record<string, Partial<Record<string, ActionRestrictions>>>>;
