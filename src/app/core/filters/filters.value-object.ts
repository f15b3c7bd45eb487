import { Injectable } from '@angular/core';
import {
  CheckboxFilterValue,
  DateTimeIntervalFilterValue,
  EMPTY_INTERVAL_VALUE,
  type FilterValue,
  HierarchySelectFilterValue,
  IntervalFilterValue,
  SelectFilterValue,
} from './filter-value';

/** What requests and stored sets call these filters. */
export function supportedKeysOf(filters: readonly FilterValue[]): string[] {
  const intervals = filters.filter((filter) => filter instanceof IntervalFilterValue);
  return [...filters.map(({ key }) => key), ...intervals.flatMap(({ fromKey, toKey }) => [fromKey, toKey])];
}

/** A list's set of filters. */
export abstract class FiltersValueObjectBase {
  abstract readonly values: FilterValue[];

  get supportedKeys(): string[] {
    return supportedKeysOf(this.values);
  }
}

const category = 'mainAttribute';

/**
 * The filters by a ticket's own attributes, in the order in which agents see them. Each read of `values` returns new
 * ones.
 */
@Injectable({ providedIn: 'root' })
export class FiltersValueObject extends FiltersValueObjectBase {
  readonly ROLE_ACTION = 'show_in_list';
  readonly GROUP_ROLE_ACTION = 'show';

  get values(): FilterValue[] {
    return [
      new HierarchySelectFilterValue({ key: 'work_type_id_eq_any', value: [], category }),
      ...this.collections(),
      ...[
        'deadline_at',
        'start_execution_until',
        'created_at',
        'completed_at',
        'delay_to',
        'planned_reaction_at',
        'reacted_at',
        'repeat_at',
        'employees_updated_at',
      ].map(interval),
      ...['overdue', 'not_completed', 'without_answer_true'].map(
        (key) => new CheckboxFilterValue({ key, value: false, category }),
      ),
    ];
  }

  private collections(): FilterValue[] {
    const employee_role_action = this.ROLE_ACTION;
    const contactsUrl = 'collections/contacts_grouped_by_companies';
    return [
      select('priority_id_eq_any', 'collections/priorities', { withSearch: false }),
      select('status_id_eq_any', 'collections/issue_statuses'),
      grouped('assignee_id_eq_any', 'collections/employees', { employee_role_action }),
      grouped('coexecutor_ids_eq_any', 'collections/employees', { employee_role_action }),
      grouped('assignee_id_or_coexecutors_id_eq_any', 'collections/employees', {
        include_blank: false,
        employee_role_action,
      }),
      grouped('observer_ids_eq_any', 'collections/employees', {
        with_inactive: true,
        list_type: 'observers',
        employee_role_action,
      }),
      grouped('contact_observer_ids_eq_any', contactsUrl, {
        with_inactive: true,
        without_employees: true,
        for_filter: true,
      }),
      grouped('author_id_eq_any', contactsUrl, {
        with_inactive: true,
        for_filter: true,
        employee_role_action,
      }),
      select('group_id_eq_any', 'collections/groups', {
        additionalOptions: { group_role_action: this.GROUP_ROLE_ACTION },
      }),
      grouped('contact_id_eq_any', contactsUrl, {
        contact_role_action: this.ROLE_ACTION,
        employee_role_action,
      }),
      select('company_id_eq_any', 'collections/companies', {
        additionalOptions: { company_role_action: this.ROLE_ACTION },
      }),
      select('company_category_id_eq_any', 'collections/company_categories'),
      grouped('maintenance_entity_id_eq_any', 'collections/maintenance_entities', {
        maintenance_entity_role_action: this.ROLE_ACTION,
      }),
      select('issue_equipments_equipment_id_eq_any', 'collections/equipments_filter', {
        additionalOptions: { equipment_role_action: this.ROLE_ACTION },
      }),
    ];
  }
}

function select(key: string, collectionUrl: string, meta = {}): SelectFilterValue {
  return new SelectFilterValue({
    key,
    value: [],
    category,
    meta: { collectionUrl, grouped: false, withSearch: true, ...meta },
  });
}

function grouped(
  key: string,
  collectionUrl: string,
  additionalOptions: Record<string, unknown>,
): SelectFilterValue {
  return select(key, collectionUrl, { grouped: true, additionalOptions });
}

function interval(key: string): DateTimeIntervalFilterValue {
  const [fromKey, toKey] = [`${key}_gteq`, `${key}_lteq`];
  return new DateTimeIntervalFilterValue({ key, value: EMPTY_INTERVAL_VALUE, category, fromKey, toKey });
}
