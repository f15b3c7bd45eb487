import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

export interface SortValue {
  title: string;
  value: string;
}

const SORT_VALUES = [
  ['modals.sort-by-popover.registration-time', 'created_at desc'],
  ['modals.sort-by-popover.registration-time-reversed', 'created_at asc'],
  ['modals.sort-by-popover.last-update', 'employees_updated_at desc'],
  ['modals.sort-by-popover.last-update-reversed', 'employees_updated_at asc'],
  ['modals.sort-by-popover.priority', 'priority_position desc'],
  ['modals.sort-by-popover.deadline', 'deadline_at asc'],
  ['modals.sort-by-popover.start-execution', 'start_execution_until_for_sort asc'],
  ['modals.sort-by-popover.planned-reaction', 'planned_reaction_at asc'],
  ['modals.sort-by-popover.planned-reaction-reversed', 'planned_reaction_at desc'],
  ['modals.sort-by-popover.completed', 'completed_at asc'],
  ['modals.sort-by-popover.completed-reversed', 'completed_at desc'],
  ['modals.sort-by-popover.maintenance-entity', 'maintenance_entities_for_sort asc'],
  ['modals.sort-by-popover.assignee', 'assignee_for_sort asc'],
  ['modals.sort-by-popover.company', 'companies_for_sort asc'],
] as const;

/** The orders in which ticket lists can be shown. */
@Injectable({ providedIn: 'root' })
export class GlobalIssuesSortValues {
  private readonly translate = inject(TranslateService);

  get values(): SortValue[] {
    return SORT_VALUES.map(([key, value]) => ({ title: this.translate.instant(key) as string, value }));
  }
}
