import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { SeenRecords } from '@app/core/records/seen-records';
import { ClientsApiSource } from '@app/data/api-sources/clients.api-source';
import { CompaniesDbSource } from '@app/data/db-sources/companies.db-source';
import { ContactsDbSource } from '@app/data/db-sources/contacts.db-source';
import { ContactDbSerializer } from '@app/data/serializers/contact.db-serializer';
import type { Company } from '@app/models/company';
import type { Contact } from '@app/models/contact';
import type { PagedRecords } from '@app/models/paged';
import { ServerOrLocal } from './server-or-local';
import { allRecords } from './stored-pages';

export interface ClientsFirstPage {
  companies: PagedRecords<Company>;
  contacts: PagedRecords<Contact>;
}

/** The first pages of companies and contacts, which one screen shows together. */
@Injectable({ providedIn: 'root' })
export class ClientsRepository {
  private readonly apiSource = inject(ClientsApiSource);
  private readonly companiesDbSource = inject(CompaniesDbSource);
  private readonly contactsDbSource = inject(ContactsDbSource);
  private readonly contactSerializer = inject(ContactDbSerializer);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getClientsFirstPage(): Promise<Reading<ClientsFirstPage>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getClientsFirstPage(),
      withToast: true,
      saver: async ({ companies, contacts }) => {
        this.seenRecords.remember('company', companies.records);
        this.seenRecords.remember('contact', contacts.records);
        this.companiesDbSource.saveCompanies(companies.records);
        await this.contactsDbSource.saveListItems(this.contactSerializer.mapToEntities(contacts.records));
      },
      fallback: async () => {
        const contacts = this.contactSerializer.mapFromEntities(await this.contactsDbSource.getContacts());
        return {
          companies: allRecords(this.companiesDbSource.getCompanies()),
          contacts: allRecords(contacts),
        };
      },
    });
  }
}
