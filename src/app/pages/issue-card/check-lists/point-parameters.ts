import type { CheckListItem, CheckListItemValueType } from '@app/models/check-list-item';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { numberRound } from '@app/pipes/number-round.pipe';

/** The state of one value, for the point's row. */
export interface ParameterDisplayState {
  type: CheckListItemValueType;
  required: boolean;
  filled: boolean;
  text: string | null;
}

const KINDS = ['text', 'files', 'string', 'quantity'] as const;

const parameterOf = (item: CheckListItem, kind: CheckListItemValueType) => item[`${kind}_parameter`];

export const parametersExists = (item: CheckListItem): boolean =>
  KINDS.some((kind) => !!parameterOf(item, kind));

/** Values of a queued check can't be shown, only those that the server has. */
export const hasParameterValues = (item: CheckListItem): boolean =>
  KINDS.some((kind) => isFilled(parameterOf(item, kind)?.value));

/** The values of a queued check replace those of the item, also empty ones. */
export function parametersState(
  item: CheckListItem,
  action?: ChecklistItemCheckAsyncAction,
): ParameterDisplayState[] {
  return KINDS.flatMap((type) => {
    const parameter = parameterOf(item, type);
    if (!parameter) return [];
    const value = action ? action[type] : parameter.value;
    const text = type === 'quantity' ? quantityParameterValue(value as string | number | null) : null;
    return { type, required: parameter.required, filled: isFilled(value), text };
  });
}

/** At most two decimals, without useless zeros. */
export function quantityParameterValue(value?: string | number | null): string | null {
  const number = Number.parseFloat(String(value ?? ''));
  return Number.isNaN(number) ? null : String(numberRound(number));
}

const isFilled = (value: unknown): boolean =>
  Array.isArray(value) ? value.length > 0 : value != null && value !== '';
