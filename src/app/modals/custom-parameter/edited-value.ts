import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { editedRichText } from '@kit/fields/rich-text-filter';

/** The value in the editor: a text or option, several options, or yes or no. */
export type EditedValue = string | string[] | boolean | null | undefined;

/** @param notSpecified the option for "no value" of a single choice. */
export function editedValue({ field_type, value }: CustomParameter, notSpecified: string): EditedValue {
  if (field_type === 'ftmultiselect') return ([value].flat() as string[]).filter(Boolean);
  if (field_type === 'ftselect') return (value as string | null) || notSpecified;
  return value as EditedValue;
}

/** Leaves out options that the parameter no longer has. */
export function answeredValue(
  { field_type, field_type_values, value: former }: CustomParameter,
  value: EditedValue,
  notSpecified: string,
): EditedValue {
  if (field_type === 'ftmultiselect') {
    return (value as string[]).filter((option) => (field_type_values as string[]).includes(option));
  }
  if (field_type === 'fttext' && value) {
    return editedRichText((former as string | null) ?? '', value as string);
  }
  return field_type === 'ftselect' && value === notSpecified ? '' : value;
}
