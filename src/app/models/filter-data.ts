import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

export interface FilterOption {
  /** Null stands for none. */
  value: string | null;
  name: string;
}

interface FilterBase {
  /** Without a name of its own, a filter takes its title from the text whose key ends like this. */
  key: string;
  /** Whether its value stands in `mainFilters` or in `customParamsFilters`. */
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

/** The chosen values, under the names that requests use. */
export interface FilterFormValues {
  mainFilters: FilterValues;
  customParamsFilters: FilterValues;
}

/** A filter by a custom field that the account has defined. */
export interface CustomParameterFilterDefinition {
  fieldType: CustomParameterFieldType;
  code: string;
  name: string;
  collection?: FilterOption[];
}
