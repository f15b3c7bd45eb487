import type { RelationFieldsSelectedValues, RelationFieldTrigger } from '@app/models/client-relations';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { IssueCreateFormValues } from './issue-create-form-values';

type Definition = Pick<CustomParameter, 'code' | 'field_type'>;
type RelationFieldsRequest = ReturnType<typeof relatedFieldsRequest>;

/** The server chooses other values by the parameters of these types. */
export const isSingleChoice = ({ field_type }: Pick<Definition, 'field_type'>): boolean =>
  field_type === 'ftselect' || field_type === 'ftselect_directory';

/** Asks the server what else changes with the present values. An empty text means "none". */
export function relatedFieldsRequest(
  values: IssueCreateFormValues,
  definitions: readonly Definition[],
  trigger?: RelationFieldTrigger,
) {
  const choices = definitions.filter(isSingleChoice);
  return {
    triggered_field: trigger,
    priority_id: values.priority?.id,
    type_id: values.workType?.id,
    company_id: values.company?.id ?? '',
    contact_id: values.contact?.id ?? '',
    agreement_id: values.agreement?.id ?? '',
    maintenance_entity_id: values.maintenanceEntityId ?? '',
    equipment_ids: values.equipmentsIds?.length ? values.equipmentsIds : [''],
    custom_parameters: Object.fromEntries(choices.map(({ code }) => [code, values.customParameters[code]])),
  };
}

/** The server's values replace those of the form, also by "none", but never those that the agent chose. */
export function selectedByServer(
  { isAssigneeChangedManually, isAutomaticDeadline }: IssueCreateFormValues,
  selected: RelationFieldsSelectedValues,
): Partial<IssueCreateFormValues> {
  const { type, priority, company, contact, agreement, maintenanceEntity } = selected;
  const { assignee, group, deadline } = selected;
  const equipments = selected.equipments ?? [];
  return {
    workType: type,
    priority,
    company,
    contact,
    agreement,
    maintenanceEntity,
    equipments,
    maintenanceEntityId: maintenanceEntity?.id,
    equipmentsIds: equipments.map(({ id }) => id),
    ...(!isAssigneeChangedManually && { assignee, group }),
    ...(isAutomaticDeadline && { deadlineAt: deadline || undefined }),
  };
}

/** Returns the agent's choices that the server has replaced, with the texts that say why. */
export function replacedChoices(
  {
    priority_id,
    type_id,
    triggered_field,
  }: Pick<RelationFieldsRequest, 'priority_id' | 'type_id' | 'triggered_field'>,
  { priority, type }: RelationFieldsSelectedValues,
): { priority?: string; workType?: string } {
  const reason = triggered_field === 'work_type' ? 'by-work-type' : 'by-client';
  return {
    ...(priority_id && priority?.id !== priority_id && { priority: `unavailable-priority-${reason}` }),
    ...(type_id && type?.id !== type_id && { workType: 'unavailable-work-type' }),
  };
}
