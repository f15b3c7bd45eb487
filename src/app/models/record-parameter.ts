import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

/** A custom field in the form of the camelCase records. */
export interface RecordParameter {
  code: string;
  name: string;
  fieldType: CustomParameterFieldType;
  value: unknown;
  fieldTypeValues?: string[];
  required?: boolean;
  /** Only for values from a directory. */
  directoryCode?: string;
  valueNames?: unknown;
}
