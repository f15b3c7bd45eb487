import type {
  CheckListItem,
  CheckListItemValueType,
  CompletionOption,
  RequiredStatus,
} from '@app/models/check-list-item';
import type { TimeInputValue } from '@kit/fields/lib-time-input.component';

/** A value that the agent must enter when checking the point. */
export interface FormParameter {
  /** Missing while the server doesn't have the parameter. */
  id?: number;
  paramType: CheckListItemValueType;
  required: boolean;
  name: string;
  isEnabled: boolean;
}

export interface CompletionStatus {
  isEnabled: boolean;
  successLabel: string;
  failureLabel: string;
  successOptionId?: number;
  failureOptionId?: number;
}

export interface CheckListItemFormValues {
  name: string;
  required: boolean;
  requiredToStatuses: RequiredStatus[];
  requiredFromStatuses: RequiredStatus[];
  visibleForClients: boolean;
  plannedExecutionInHours: TimeInputValue & { isEnabled: boolean };
  textParameter: FormParameter;
  filesParameter: FormParameter;
  stringParameter: FormParameter;
  quantityParameter: FormParameter;
  completionStatus: CompletionStatus;
}

/** In the order in which they are shown and sent. */
export const PARAMETER_FIELDS = [
  'textParameter',
  'filesParameter',
  'stringParameter',
  'quantityParameter',
] as const;

export type ParameterField = (typeof PARAMETER_FIELDS)[number];

/** Translated names that are used until the agent enters others. */
export interface DefaultNames {
  parameters: Record<CheckListItemValueType, string>;
  successLabel: string;
  failureLabel: string;
}

export function emptyForm({ parameters, ...labels }: DefaultNames): CheckListItemFormValues {
  const parameter = (paramType: CheckListItemValueType): FormParameter => ({
    paramType,
    required: false,
    name: parameters[paramType],
    isEnabled: false,
  });
  return {
    name: '',
    required: false,
    requiredToStatuses: [],
    requiredFromStatuses: [],
    visibleForClients: false,
    plannedExecutionInHours: { isEnabled: false },
    textParameter: parameter('text'),
    filesParameter: parameter('files'),
    stringParameter: parameter('string'),
    quantityParameter: parameter('quantity'),
    completionStatus: { isEnabled: false, ...labels },
  };
}

export function formOf(item: CheckListItem, names: DefaultNames): CheckListItemFormValues {
  const empty = emptyForm(names);
  const parameter = ({ paramType, ...defaults }: FormParameter): FormParameter => {
    const known = item[`${paramType}_parameter`];
    if (!known) return { paramType, ...defaults };
    return { paramType, id: known.id, required: known.required, name: known.name ?? '', isEnabled: true };
  };
  return {
    name: item.name ?? '',
    required: !!item.required,
    requiredToStatuses: item.required_to_statuses ?? [],
    requiredFromStatuses: item.required_from_statuses ?? [],
    visibleForClients: !!item.visible_for_clients,
    plannedExecutionInHours: timeOf(item.planned_execution_in_hours),
    textParameter: parameter(empty.textParameter),
    filesParameter: parameter(empty.filesParameter),
    stringParameter: parameter(empty.stringParameter),
    quantityParameter: parameter(empty.quantityParameter),
    completionStatus: completionStatusOf(item.completion_options ?? [], names),
  };
}

/** The values of a form that knows which parameters and options the server has by now, though no answer said so. */
export function withIdsOf(
  latest: CheckListItemFormValues,
  form: CheckListItemFormValues,
): CheckListItemFormValues {
  const parameters = PARAMETER_FIELDS.map((field) => [
    field,
    partOf(latest[field], form[field], { id: latest[field].id }),
  ]);
  const { successOptionId, failureOptionId } = latest.completionStatus;
  return {
    ...form,
    ...(Object.fromEntries(parameters) as Record<ParameterField, FormParameter>),
    completionStatus: partOf(latest.completionStatus, form.completionStatus, {
      successOptionId,
      failureOptionId,
    }),
  };
}

/** What is off has the same names for everybody. */
const partOf = <Part extends { isEnabled: boolean }>(latest: Part, part: Part, ids: Partial<Part>): Part =>
  latest.isEnabled || part.isEnabled ? { ...latest, ...part, ...ids } : latest;

function timeOf(plannedHours?: number | null): CheckListItemFormValues['plannedExecutionInHours'] {
  if (!plannedHours) return { isEnabled: false };
  const hours = Math.floor(plannedHours);
  const minutes = Math.round((plannedHours - hours) * 60);
  return { isEnabled: true, hours: hours || undefined, minutes: minutes || undefined };
}

function completionStatusOf(options: CompletionOption[], names: DefaultNames): CompletionStatus {
  const success = options.find(({ kind }) => kind === 'success');
  const failure = options.find(({ kind }) => kind === 'failed');
  return {
    isEnabled: options.length > 0,
    successLabel: success?.label || names.successLabel,
    failureLabel: failure?.label || names.failureLabel,
    successOptionId: success?.id,
    failureOptionId: failure?.id,
  };
}
