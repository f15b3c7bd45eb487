export type FieldType =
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

/** A custom field that the account has added to tickets, time entries, equipment or clients. */
export interface ParameterDefinition {
  code: string;
  name: string;
  fieldType: FieldType;
  options: string[];
  required: boolean;
  editable: boolean;
  directoryCode?: string;
  /** Where employees see it. */
  visibility: string[];
  /** The work types whose tickets have it. */
  typeIds: number[];
}

export interface DirectoryEntry {
  value: number;
  code: string;
  title: string;
  type: 'item' | 'group';
  parentValue: number | null;
}

export interface Directory {
  code: string;
  name: string;
  entries: DirectoryEntry[];
}
