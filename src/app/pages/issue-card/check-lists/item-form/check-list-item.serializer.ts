import type { CheckListResult, RequiredStatus } from '@app/models/check-list-item';
import {
  type CheckListItemFormValues,
  type CompletionStatus,
  type DefaultNames,
  type FormParameter,
  PARAMETER_FIELDS,
} from './check-list-item-form-values';

/** Turns the form's values into the request that saves a point. */
export function serializeCheckListItem(form: CheckListItemFormValues, names: DefaultNames): object {
  const completionOptions = serializeCompletionOptions(form.completionStatus, names);
  return {
    name: form.name,
    required: form.required,
    visible_for_clients: form.visibleForClients,
    planned_execution_in_hours: calculatePlannedExecutionInHours(form.plannedExecutionInHours),
    ...(form.required && {
      statuses_with_from_transition_ids: idsOf(form.requiredFromStatuses),
      statuses_with_to_transition_ids: idsOf(form.requiredToStatuses),
    }),
    parameters_attributes: PARAMETER_FIELDS.flatMap((field) => serializeParameter(form[field])),
    ...(completionOptions.length && { completion_options_attributes: completionOptions }),
  };
}

const idsOf = (statuses: RequiredStatus[]): number[] => statuses.map(({ id }) => id);

function calculatePlannedExecutionInHours({
  isEnabled,
  hours = 0,
  minutes = 0,
}: CheckListItemFormValues['plannedExecutionInHours']): number | null {
  return isEnabled ? hours + minutes / 60 : null;
}

/** A parameter that is off is sent only if the server has it, to delete it there. */
function serializeParameter({ id, paramType, required, name, isEnabled }: FormParameter): object[] {
  if (!isEnabled && !id) return [];
  return [
    { ...(id && { id }), param_type: paramType, required, name, ...(!isEnabled && { _destroy: true }) },
  ];
}

function serializeCompletionOptions(status: CompletionStatus, names: DefaultNames): object[] {
  const option = (kind: CheckListResult, id: number | undefined, label: string): object[] => {
    if (status.isEnabled) return [{ ...(id && { id }), kind, label }];
    return id ? [{ id, kind, _destroy: true }] : [];
  };
  return [
    ...option('success', status.successOptionId, status.successLabel.trim() || names.successLabel),
    ...option('failed', status.failureOptionId, status.failureLabel.trim() || names.failureLabel),
  ];
}
