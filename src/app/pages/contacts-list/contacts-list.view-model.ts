import { inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { NO_SUCH_RECORD } from '@app/core/records/no-such-record';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { CompaniesRepository } from '@app/data/repositories/companies.repository';
import { ContactsRepository, type RelatedContact } from '@app/data/repositories/contacts.repository';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';
import type { ContactOwnerType } from '@app/models/contact';

/** The contact persons of one company or service aim. */
@Injectable()
export class ContactsListViewModel {
  private readonly companiesRepository = inject(CompaniesRepository);
  private readonly contactsRepository = inject(ContactsRepository);
  private readonly maintenanceEntitiesRepository = inject(MaintenanceEntitiesRepository);
  private readonly networkService = inject(NetworkService);

  private readonly ownerNumber = injectRouteNumber();
  private readonly ownerType = inject(ActivatedRoute).snapshot.data['owner'] as ContactOwnerType;

  readonly searchString = signal('');
  readonly list = new PagedList<RelatedContact>(async (page) => {
    const params = { page, search_string: this.searchString() };
    const answer =
      this.ownerType === 'company'
        ? this.contactsRepository.getCompanyContacts(this.ownerNumber, params)
        : this.contactsRepository.getMaintenanceEntityContacts(this.ownerNumber, params);
    return knownRows(await answer, () => this.countOfOwner());
  });

  /** An empty text ends the search, which is possible offline too. */
  async search(text: string): Promise<void> {
    const canSearch = text ? this.networkService.hasConnection(true) : !!this.searchString();
    if (!canSearch) return;
    this.searchString.set(text);
    await this.list.reload();
  }

  private async countOfOwner(): Promise<number | undefined> {
    if (this.ownerType === 'maintenance_entity') {
      return (await this.maintenanceEntitiesRepository.getMaintenanceEntity(this.ownerNumber))
        ?.contacts_count;
    }
    const company = await this.companiesRepository.getCompany(this.ownerNumber);
    return company === NO_SUCH_RECORD ? undefined : company?.contactsCount;
  }
}
