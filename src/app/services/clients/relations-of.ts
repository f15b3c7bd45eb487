import type { ClientRelations, GivenRelations } from '@app/models/client-relations';
import type { Issue, IssueEquipment } from '@app/models/issue';

/** The client, contract, service aim and equipment of a ticket in the form that the editors use. */
export function relationsOf(issue: Issue): GivenRelations {
  const agreement = named(issue.agreement);
  return {
    company: named(issue.company),
    contact: named(issue.contact),
    agreement: agreement && { ...agreement, state: agreement.indication_class_name ?? '' },
    maintenanceEntity: named(issue.maintenance_entity),
    equipments: flattened(issue.equipments),
  };
}

const named = <T extends { id: number; name?: string }>(record: T | null | undefined) =>
  record && { ...record, name: record.name ?? '' };

/** In one list, each item before the items inside it. */
const flattened = (items: readonly IssueEquipment[] | null | undefined): ClientRelations['equipments'] =>
  (items ?? []).flatMap(({ id, display_name, children }) => [
    { id, name: display_name },
    ...flattened(children),
  ]);
