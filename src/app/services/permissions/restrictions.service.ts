import { Injectable } from '@angular/core';
import { readStoredRecord } from '@app/core/settings/stored-json';
import type { Issue } from '@app/models/issue';
import type { ActionRestrictions, EmployeeRestrictions, RestrictionLists } from '@app/models/permissions';

const STORAGE_KEY = 'employeeRestrictionsLists';

/** Rules by which a role may not do something with certain tickets. */
@Injectable({ providedIn: 'root' })
export class RestrictionsService {
  private restrictions = readStoredRecord<EmployeeRestrictions>(STORAGE_KEY) ?? {};

  reload(restrictions: EmployeeRestrictions | undefined): void {
    if (!restrictions) return;
    this.restrictions = restrictions;
    localStorage.setItem(STORAGE_KEY, JSON.stringify(restrictions));
  }

  isRestricted(role: number, action: string, issue: Partial<Issue>): boolean {
    const { work_type, current_status, boolean_restrictions }: ActionRestrictions =
      this.restrictions[role]?.[action] ?? {};
    return (
      excludes(work_type, issue.work_type_id) ||
      excludes(current_status, issue.status?.id) ||
      (boolean_restrictions?.empty_assignee === true && issue.assignee_id != null)
    );
  }
}

function excludes(lists: RestrictionLists | undefined, id: number | undefined): boolean {
  const { blacklist, whitelist } = lists ?? {};
  return !!blacklist?.includes(id!) || (!!whitelist?.length && !whitelist.includes(id!));
}
