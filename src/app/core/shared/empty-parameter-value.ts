import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

/** How the server wants to be told that a custom parameter has no value. */
export function emptyParameterValue(fieldType: CustomParameterFieldType): unknown {
  if (fieldType === 'ftcheckbox') return null;
  return fieldType.startsWith('ftmultiselect') ? [] : '';
}
