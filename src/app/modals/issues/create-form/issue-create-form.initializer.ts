import { inject, Injectable } from '@angular/core';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { Issue } from '@app/models/issue';
import type { NewIssueOrigin } from '@app/models/new-issue';
import { relationsOf } from '@app/services/clients/relations-of';
import type { IssueCreateFormValues } from './issue-create-form-values';
import { IssueCreateFormStore } from './issue-create-form.store';
import { RelationFieldsService } from './relation-fields.service';

/** Fills the form with the record for which the ticket is made. The server then chooses the other values. */
@Injectable()
export class IssueCreateFormInitializer {
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);
  private readonly relationFieldsService = inject(RelationFieldsService);
  private readonly store = inject(IssueCreateFormStore);

  async init({ parentIssue, equipmentId, maintenanceEntityId }: NewIssueOrigin): Promise<void> {
    if (parentIssue) await this.initFromParentIssue(parentIssue);
    else if (equipmentId) await this.initFromEquipment(equipmentId);
    else if (maintenanceEntityId) await this.initFromMaintenanceEntityId(maintenanceEntityId);
    else await this.relationFieldsService.callUpdateForm({ skipAlerts: true });
  }

  private async initFromParentIssue(issue: Issue): Promise<void> {
    this.store.updateValues(valuesOfParent(issue));
    await this.relationFieldsService.callUpdateForm({ skipAlerts: true });
    this.applyParentValueNames(issue);
  }

  private async initFromEquipment(equipmentId: number): Promise<void> {
    const known = await this.relationFieldsRepository.getSelfAndAncestorIds(equipmentId);
    // If its place in the tree is unknown, the ticket is still about this item.
    const equipmentsIds = known ?? [equipmentId];
    this.store.updateValues({ equipmentsIds });
    await this.relationFieldsService.callUpdateForm({ action: 'equipment_ids', skipAlerts: true });
  }

  private async initFromMaintenanceEntityId(maintenanceEntityId: number): Promise<void> {
    this.store.updateValues({ maintenanceEntityId });
    await this.relationFieldsService.callUpdateForm({ action: 'maintenance_entity_id', skipAlerts: true });
  }

  /** The parameters of a kind of work lack the names of the copied values. */
  private applyParentValueNames({ parameters = [] }: Issue): void {
    for (const { code, field_type, value_names } of parameters) {
      if (isDirectoryFieldType(field_type) && value_names) {
        this.store.updateCustomParameterValueNames(code, value_names);
      }
    }
  }
}

function valuesOfParent(issue: Issue): Partial<IssueCreateFormValues> {
  const { company, contact, agreement, maintenanceEntity, equipments } = relationsOf(issue);
  return {
    workType: issue.type,
    priority: issue.priority,
    parentId: issue.id,
    company: company ?? undefined,
    contact: contact ?? undefined,
    agreement: agreement ?? undefined,
    maintenanceEntity: maintenanceEntity ?? undefined,
    maintenanceEntityId: maintenanceEntity?.id,
    equipments: equipments ?? [],
    equipmentsIds: equipments?.map(({ id }) => id),
    customParameters: Object.fromEntries((issue.parameters ?? []).map(({ code, value }) => [code, value])),
  };
}
