import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

/** Whether the values of such a parameter come from a directory of the account. */
export const isDirectoryFieldType = (fieldType: CustomParameterFieldType): boolean =>
  fieldType === 'ftselect_directory' || fieldType === 'ftmultiselect_directory';
