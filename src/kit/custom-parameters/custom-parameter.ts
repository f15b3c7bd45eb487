export type CustomParameterFieldType =
  | 'ftstring'
  | 'fttext'
  | 'ftdate'
  | 'ftdatetime'
  | 'ftselect'
  | 'ftmultiselect'
  | 'ftselect_directory'
  | 'ftmultiselect_directory'
  | 'ftsignature'
  | 'ftcheckbox';

/** One custom field of a ticket, time entry, client or equipment item. */
export interface CustomParameter {
  code: string;
  name: string;
  field_type: CustomParameterFieldType;
  field_type_values?: unknown;
  required: boolean;
  editable: boolean;
  value: unknown;
  value_names?: unknown;
  directory_code?: string;
  directory_name?: string;
}

/** What is needed to show a parameter. */
export type ShownParameter = Omit<CustomParameter, 'editable'>;

/** What every editor answers: one entry, from the parameter's code to its new value. */
export type CustomParameterChange = Record<string, unknown>;
