import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { editedRichText } from '@kit/fields/rich-text-filter';

/** What the editor works on: a text, an option, chosen options, yes or no. */
export type EditedValue = string | string[] | boolean | null | undefined;

/** @param notSpecified stands for no value among the options of "ftselect". */
export function editedValue({ field_type, value }: CustomParameter, notSpecified: string): EditedValue {
  if (field_type === 'ftmultiselect') return ([value].flat() as string[]).filter(Boolean);
  if (field_type === 'ftselect') return (value as string | null) || notSpecified;
  return value as EditedValue;
}

/** Drops options that the parameter no longer has. */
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
