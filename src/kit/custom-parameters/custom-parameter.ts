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

/** The fields that are needed to show a parameter. */
export type ShownParameter = Omit<CustomParameter, 'editable'>;

/** The result of every editor: the parameter's code with its new value. */
export type CustomParameterChange = Record<string, unknown>;
