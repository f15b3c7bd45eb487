import { Injectable } from '@angular/core';
import { ContactEntity } from '@app/data/entities/contact.entity';
import type { Contact } from '@app/models/contact';
import { toEntity } from './to-entity';

/** Turns contacts into rows and back. An empty column becomes a missing field. */
@Injectable({ providedIn: 'root' })
export class ContactDbSerializer {
  mapToEntity(contact: Contact): ContactEntity {
    return toEntity(ContactEntity, contact);
  }

  mapToEntities(contacts?: readonly Contact[] | null): ContactEntity[] {
    return (contacts ?? []).map((contact) => this.mapToEntity(contact));
  }

  mapFromEntity(entity: ContactEntity): Contact {
    const filled = Object.entries(entity).filter(([, value]) => value != null);
    return Object.fromEntries(filled) as unknown as Contact;
  }

  mapFromEntities(entities?: readonly ContactEntity[] | null): Contact[] {
    return (entities ?? []).map((entity) => this.mapFromEntity(entity));
  }
}
