import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

export interface FilterOption {
  /** Null stands for none. */
  value: string | null;
  name: string;
}

interface FilterBase {
  /** Also ends the key of its title's text, where it has no name of its own. */
  key: string;
  /** Its value stands in `mainFilters`, else in `customParamsFilters`. */
  isMainFilter: boolean;
  name?: string;
}

/** A filter of the lists of equipment and service aims. */
export type FilterData = FilterBase &
  (
    | {
        filterType: 'select';
        collectionUrl: string;
        grouped?: boolean;
        withSearch?: boolean;
        additionalOptions?: Record<string, unknown>;
      }
    | { filterType: 'date-time-interval'; gtKey: string; ltKey: string; withTime: boolean }
    | { filterType: 'static-select'; collection: FilterOption[]; multiselect?: boolean }
    | { filterType: 'checkbox' | 'groupped_work_types' }
  );

export type FilterValues = Record<string, unknown>;

/** What is set, by the names that requests use. */
export interface FilterFormValues {
  mainFilters: FilterValues;
  customParamsFilters: FilterValues;
}

/** What the account has defined for its records, as the server offers it for filtering. */
export interface CustomParameterFilterDefinition {
  fieldType: CustomParameterFieldType;
  code: string;
  name: string;
  collection?: FilterOption[];
}
