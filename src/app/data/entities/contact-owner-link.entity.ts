import type { ContactOwnerType } from '@app/models/contact';
import { Column, Entity, JoinColumn, ManyToOne, PrimaryColumn } from 'typeorm';
import { ContactEntity } from './contact.entity';

@Entity({ name: 'contact_owner_links' })
export class ContactOwnerLinkEntity {
  @PrimaryColumn('text') ownerType!: ContactOwnerType;
  @PrimaryColumn('integer') ownerSequentialId!: number;
  @PrimaryColumn('integer') contactId!: number;
  @Column('boolean') isExternalObserver!: boolean;

  @ManyToOne(() => ContactEntity, { createForeignKeyConstraints: false })
  @JoinColumn({ name: 'contactId' })
  contact?: ContactEntity;
}
