import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

/** A custom field as the camelCase records carry it: shown, and edited only on equipment. */
export interface RecordParameter {
  code: string;
  name: string;
  fieldType: CustomParameterFieldType;
  value: unknown;
  fieldTypeValues?: string[];
  required?: boolean;
  /** Of values from a directory. */
  directoryCode?: string;
  valueNames?: unknown;
}
