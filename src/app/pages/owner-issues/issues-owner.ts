import { inject, type Injector } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { GlobalIssuesSortValues } from '@app/core/shared/global-issues-sort-values';
import { CompaniesRepository } from '@app/data/repositories/companies.repository';
import { ContactsRepository } from '@app/data/repositories/contacts.repository';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';
import type { Issue } from '@app/models/issue';

interface IssuesOwner {
  /** The beginning of the keys of the texts. */
  texts: string;
  /** An order that makes no sense here, since all tickets have the same value. */
  commonSort?: string;
  load(injector: Injector, ...page: [owner: number, page: number, sort: string]): Promise<ListAnswer<Issue>>;
}

const OWNERS: Record<string, IssuesOwner> = {
  companies: {
    texts: 'pages.clients.company-card.issues',
    commonSort: 'companies_for_sort asc',
    load: (injector, ...page) => injector.get(CompaniesRepository).getCompanyIssues(...page),
  },
  contacts: {
    texts: 'pages.clients.contact-card.issues',
    load: (injector, ...page) => injector.get(ContactsRepository).getContactIssues(...page),
  },
  equipments: {
    texts: 'pages.equipment-card.issues',
    load: (injector, ...page) => injector.get(EquipmentsRepository).getEquipmentIssues(...page),
  },
  maintenance_entities: {
    texts: 'pages.maintenance-entity-card.issues',
    commonSort: 'maintenance_entities_for_sort asc',
    load: (injector, ...page) =>
      injector.get(MaintenanceEntitiesRepository).getMaintenanceEntityIssues(...page),
  },
};

/** The kind of record whose tickets the page lists. It comes from the route. */
export const injectIssuesOwner = (): IssuesOwner =>
  OWNERS[inject(ActivatedRoute).snapshot.data['owner'] as string];

export class OwnerIssuesSortValues {
  private readonly allValues = inject(GlobalIssuesSortValues);
  private readonly owner = injectIssuesOwner();

  get values() {
    return this.allValues.values.filter(({ value }) => value !== this.owner.commonSort);
  }
}
