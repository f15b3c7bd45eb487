import { inject, Injectable } from '@angular/core';
import { insertRows, saveOwnedRows, updateRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { ContactOwnerLinkEntity } from '@app/data/entities/contact-owner-link.entity';
import { ContactEntity } from '@app/data/entities/contact.entity';
import type { ContactOwner } from '@app/models/contact';
import type { EntityManager } from 'typeorm';

const PER_PAGE = 20;
/** The fields that a list has; the other fields of a stored contact come from its card. */
const LIST_COLUMNS: (keyof ContactEntity)[] = ['sequentialId', 'fullName', 'position', 'company'];

export interface RelatedContactEntry {
  contact: ContactEntity;
  isExternalObserver?: boolean;
}

export interface RelatedContactsPage {
  rows: ContactOwnerLinkEntity[];
  totalCount: number;
  totalPages: number;
}

/** The stored contacts, and the companies and service aims whose pages list them. */
@Injectable({ providedIn: 'root' })
export class ContactsDbSource {
  private readonly sql = inject(SqlService);

  getContacts(): Promise<ContactEntity[]> {
    return this.sql.db.getRepository(ContactEntity).find({ order: { fullName: 'ASC' } });
  }

  async getContact(number: number): Promise<ContactEntity | undefined> {
    return (await this.sql.db.getRepository(ContactEntity).findOneBy({ sequentialId: number })) ?? undefined;
  }

  saveContact(contact: ContactEntity): Promise<void> {
    return this.sql.transaction((manager) => updateRows(manager, ContactEntity, 'id', [contact]));
  }

  saveListItems(contacts: readonly ContactEntity[]): Promise<void> {
    return this.sql.transaction((manager) => saveListItems(manager, contacts));
  }

  async getRelatedContacts(owner: ContactOwner, page: number): Promise<RelatedContactsPage> {
    const [rows, totalCount] = await this.sql.db
      .getRepository(ContactOwnerLinkEntity)
      .createQueryBuilder('link')
      .innerJoinAndSelect('link.contact', 'contact')
      .where(linksOf(owner))
      .orderBy('contact.fullName', 'ASC')
      .offset((page - 1) * PER_PAGE)
      .limit(PER_PAGE)
      .getManyAndCount();
    return { rows, totalCount, totalPages: Math.max(1, Math.ceil(totalCount / PER_PAGE)) };
  }

  /** The first page deletes the owner's earlier list. */
  saveRelatedContacts(
    owner: ContactOwner,
    page: number,
    entries: readonly RelatedContactEntry[],
  ): Promise<void> {
    const links = entries.map(({ contact, isExternalObserver = false }) => ({
      contactId: contact.id,
      isExternalObserver,
    }));
    return this.sql.transaction(async (manager) => {
      await saveListItems(
        manager,
        entries.map(({ contact }) => contact),
      );
      await saveOwnedRows(manager, ContactOwnerLinkEntity, linksOf(owner), links, page === 1);
    });
  }
}

const linksOf = ({ type, sequentialId }: ContactOwner) => ({
  ownerType: type,
  ownerSequentialId: sequentialId,
});

const saveListItems = (manager: EntityManager, contacts: readonly ContactEntity[]): Promise<void> =>
  insertRows(manager, ContactEntity, contacts, LIST_COLUMNS);
