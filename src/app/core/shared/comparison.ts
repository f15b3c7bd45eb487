import type { CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';

interface ComparableItem {
  type?: string;
  code?: string | null;
  value?: unknown;
}

/** Two entries of a directory are the same when their codes are, or their values where a code is missing. */
export function isSameItem(a: ComparableItem, b: ComparableItem): boolean {
  if (a.type !== b.type) return false;
  return a.code && b.code ? a.code === b.code : a.value === b.value;
}

const LIST_TYPES: readonly string[] = ['ftmultiselect', 'ftmultiselect_directory'];
const SINGLE_TYPES: readonly string[] = [
  'ftstring',
  'fttext',
  'ftsignature',
  'ftselect',
  'ftdate',
  'ftdatetime',
  'ftcheckbox',
  'ftselect_directory',
];

/** A checkbox that is off is not empty. */
export function isCustomParameterEmpty(fieldType: CustomParameterFieldType, value: unknown): boolean {
  const isList = LIST_TYPES.includes(fieldType);
  if (!isList && !SINGLE_TYPES.includes(fieldType)) return false;
  return value === null || value === '' || (isList && Array.isArray(value) && value.length === 0);
}
