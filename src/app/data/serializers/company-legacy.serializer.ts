import { Injectable } from '@angular/core';
import type { Company, LegacyCompany } from '@app/models/company';

/** The request for a single company still gets the older form of a company. */
@Injectable({ providedIn: 'root' })
export class CompanyLegacySerializer {
  mapFromLegacy(company: LegacyCompany): Company {
    const { default_assignee: assignee, default_assignee_group: group } = company;
    return {
      id: company.id,
      sequentialId: company.sequential_id,
      name: company.name,
      additionalName: company.additional_name,
      address: company.address
        ? { stringValue: company.address, coordinates: company.address_coordinates ?? null }
        : undefined,
      comment: company.comment,
      email: company.email,
      phone: company.phone,
      site: company.site,
      active: true,
      defaultAssignee: assignee
        ? { id: assignee.id, name: assignee.name, sequentialId: assignee.sequential_id }
        : undefined,
      defaultAssigneeGroup: group ? { id: group.id, name: group.name } : undefined,
      defaultAssigneeId: company.default_assignee_id,
      parameters: (company.parameters ?? []).map(({ field_type: fieldType, name, code, value }) => ({
        fieldType,
        name,
        code,
        value,
      })),
      attachmentsCount: company.attachments_count,
      contactsCount: company.contacts_count,
      equipmentsCount: company.equipments_count,
      issuesCount: company.issues_count,
      maintenanceEntitiesCount: company.maintenance_entities_count,
      canShowAttachments: company.can_show_attachments,
      canShowCard: company.can_show_card,
      canShowContacts: company.can_show_contacts,
      canShowEquipments: company.can_show_equipments,
      canCreateEquipment: company.can_create_equipment,
      canShowIssues: company.can_show_issues,
      canShowMaintenanceEntities: company.can_show_maintenance_entities,
      isPlanPresent: company.is_plan_present,
      canShowPlan: company.can_show_plan,
    };
  }
}
