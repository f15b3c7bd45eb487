import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { knownRows } from '@app/core/lists/known-rows';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { ListSearch } from '@app/core/lists/list-search';
import { PagedList } from '@app/core/lists/paged-list';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { CompaniesRepository } from '@app/data/repositories/companies.repository';
import { ContactsRepository, type RelatedContact } from '@app/data/repositories/contacts.repository';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';

/** The contact persons of one company or service aim. */
@Injectable()
export class ContactsListViewModel {
  private readonly companiesRepository = inject(CompaniesRepository);
  private readonly contactsRepository = inject(ContactsRepository);
  private readonly maintenanceEntitiesRepository = inject(MaintenanceEntitiesRepository);

  private readonly ownerNumber = injectRouteNumber();
  private readonly isOfCompany = inject(ActivatedRoute).snapshot.data['owner'] === 'companies';

  private readonly listSearch: ListSearch = new ListSearch(() => this.list);
  readonly searchString = this.listSearch.text;
  readonly search = this.listSearch.find;
  readonly list = new PagedList<RelatedContact>((page) => this.load(page), { by: this.searchString });

  private async load(page: number): Promise<ListAnswer<RelatedContact>> {
    const params = { page, search_string: this.searchString() };
    const answer = this.isOfCompany
      ? this.contactsRepository.getCompanyContacts(this.ownerNumber, params)
      : this.contactsRepository.getMaintenanceEntityContacts(this.ownerNumber, params);
    return knownRows(await answer, () => this.countOfOwner());
  }

  private async countOfOwner(): Promise<number | undefined> {
    if (this.isOfCompany) return (await this.companiesRepository.getCompany(this.ownerNumber))?.contactsCount;
    return (await this.maintenanceEntitiesRepository.getMaintenanceEntity(this.ownerNumber))?.contacts_count;
  }
}
