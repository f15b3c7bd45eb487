import { TextNormalizer } from '@app/core/shared/text-normalizer';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { IssueCreateFormValues } from './issue-create-form-values';

type Definition = Pick<CustomParameter, 'code' | 'field_type'>;

/** The request that creates the ticket. Undefined values are not sent; null and an empty list mean different things. */
export function issueCreateRequest(
  values: IssueCreateFormValues,
  definitions: readonly Definition[],
  toIsoText: (date: string) => string,
) {
  const { deadlineAt, isAutomaticDeadline } = values;
  return {
    title: values.title,
    description: TextNormalizer.replaceLineWrap(values.description),
    work_type_id: values.workType?.id,
    priority_id: values.priority?.id,
    assignee_id: values.assignee?.id,
    group_id: values.group?.id,
    company_id: values.company?.id,
    contact_id: values.contact?.id,
    agreement_id: values.agreement?.id,
    // The record itself is missing until the server has sent it.
    maintenance_entity_id: values.maintenanceEntity?.id ?? values.maintenanceEntityId,
    equipment_ids: values.equipmentsIds ?? null,
    deadline_at: deadlineAt && isAutomaticDeadline ? toIsoText(deadlineAt) : deadlineAt,
    automatic_deadline: isAutomaticDeadline,
    custom_parameters: requestCustomParameters(values.customParameters, definitions),
    parent_id: values.parentId ?? null,
    temp_attachments: values.tempAttachmentsIds.map((id) => ({
      id,
      is_public: values.filesIsPublic,
      description: values.filesComment,
    })),
  };
}

/** Only parameters of this kind of work that the agent has touched. */
function requestCustomParameters(
  values: IssueCreateFormValues['customParameters'],
  definitions: readonly Definition[],
): Record<string, unknown> {
  const filled = definitions.filter(({ code }) => values[code] != null);
  return Object.fromEntries(
    filled.map(({ code, field_type }) => [
      code,
      field_type === 'ftcheckbox' ? String(values[code]) : values[code],
    ]),
  );
}
