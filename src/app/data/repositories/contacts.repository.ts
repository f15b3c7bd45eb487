import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Reading } from '@app/core/records/reading';
import type { RecordAnswer } from '@app/core/records/record-answer';
import { SeenRecords } from '@app/core/records/seen-records';
import { ContactsApiSource } from '@app/data/api-sources/contacts.api-source';
import { ContactsDbSource } from '@app/data/db-sources/contacts.db-source';
import { objectWith } from '@app/data/db-sources/json-conditions';
import { ContactDbSerializer } from '@app/data/serializers/contact.db-serializer';
import type { Contact, ContactOwner } from '@app/models/contact';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import { IssuePages } from './issue-pages';
import { ServerOrLocal } from './server-or-local';
import { allRecords, asksForSome } from './stored-pages';

/** A contact in the list of a company or service aim, whose tickets an outsider may follow. */
export type RelatedContact = Contact & { isExternalObserver?: boolean };

export interface RelatedContactsParams {
  page: number;
  search_string?: string;
}

@Injectable({ providedIn: 'root' })
export class ContactsRepository {
  private readonly apiSource = inject(ContactsApiSource);
  private readonly dbSource = inject(ContactsDbSource);
  private readonly serializer = inject(ContactDbSerializer);
  private readonly issuePages = inject(IssuePages);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getContact(sequentialId: number): Promise<Reading<RecordAnswer<Contact>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getContact(sequentialId),
      withToast: true,
      saver: (contact) => this.dbSource.saveContact(this.serializer.mapToEntity(contact)),
      fallback: async () => {
        const entity = await this.dbSource.getContact(sequentialId);
        return entity && this.serializer.mapFromEntity(entity);
      },
    });
  }

  getContacts(params: object): Promise<Reading<PagedRecords<Contact>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getContacts(params),
      withToast: true,
      saver: ({ records }) =>
        this.dbSource.saveListItems(
          this.serializer.mapToEntities(this.seenRecords.remember('contact', records)),
        ),
      fallback: async () => allRecords(this.serializer.mapFromEntities(await this.dbSource.getContacts())),
      waitsForServer: asksForSome(params),
    });
  }

  getCompanyContacts(
    sequentialId: number,
    params: RelatedContactsParams,
  ): Promise<Reading<PagedRecords<RelatedContact>>> {
    return this.getRelatedContacts({ type: 'company', sequentialId }, params, () =>
      this.apiSource.getCompanyContacts(sequentialId, params),
    );
  }

  getMaintenanceEntityContacts(
    sequentialId: number,
    params: RelatedContactsParams,
  ): Promise<Reading<PagedRecords<RelatedContact>>> {
    return this.getRelatedContacts({ type: 'maintenance_entity', sequentialId }, params, () =>
      this.apiSource.getMaintenanceEntityContacts(sequentialId, params),
    );
  }

  getRelatedContacts(
    owner: ContactOwner,
    params: RelatedContactsParams,
    apiCall: () => Promise<BodyOrNothing<PagedRecords<RelatedContact>>>,
  ): Promise<Reading<PagedRecords<RelatedContact>>> {
    return this.serverOrLocal.read({
      apiCall,
      withToast: true,
      saver: ({ records }) => this.saveRelatedContacts(owner, params, records),
      fallback: () => this.storedRelatedContacts(owner, params.page),
      waitsForServer: asksForSome(params),
    });
  }

  getContactIssues(
    sequentialId: number,
    page: number,
    sort?: string,
    replace = true,
  ): Promise<Reading<PagedCollection<Issue>>> {
    return this.issuePages.get({
      apiCall: () => this.apiSource.getContactIssues(sequentialId, { page, sort_by: sort }),
      page,
      where: { contact: objectWith('sequential_id', sequentialId) },
      list: `issues of contact ${sequentialId}`,
      replace,
      withToast: true,
    });
  }

  /** A search finds only some of the owner's contacts, so it doesn't change the stored list. */
  private saveRelatedContacts(
    owner: ContactOwner,
    { page, search_string: search }: RelatedContactsParams,
    contacts: RelatedContact[],
  ): Promise<void> {
    this.seenRecords.remember('contact', contacts);
    if (search) return this.dbSource.saveListItems(this.serializer.mapToEntities(contacts));
    const entries = contacts.map(({ isExternalObserver, ...contact }) => ({
      contact: this.serializer.mapToEntity(contact),
      isExternalObserver,
    }));
    return this.dbSource.saveRelatedContacts(owner, page, entries);
  }

  private async storedRelatedContacts(
    owner: ContactOwner,
    page: number,
  ): Promise<PagedRecords<RelatedContact> | undefined> {
    const { rows, ...counts } = await this.dbSource.getRelatedContacts(owner, page);
    const records = rows.map(({ contact, isExternalObserver }) => ({
      ...this.serializer.mapFromEntity(contact!),
      isExternalObserver,
    }));
    return { records, ...counts };
  }
}
