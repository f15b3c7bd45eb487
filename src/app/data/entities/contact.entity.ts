import type { Contact } from '@app/models/contact';
import { Column, Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'contacts' })
export class ContactEntity {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') sequentialId!: number;
  @Column('text') fullName!: string;
  @Column('text', { nullable: true }) position?: string | null;
  @Column('simple-json', { nullable: true }) company?: Contact['company'] | null;
  @Column('text', { nullable: true }) comment?: string | null;
  @Column('simple-json', { nullable: true }) defaultAssignee?: Contact['defaultAssignee'] | null;
  @Column('simple-json', { nullable: true }) defaultAssigneeGroup?: Contact['defaultAssigneeGroup'] | null;
  @Column('integer', { nullable: true }) defaultAssigneeId?: number | null;
  @Column('text', { nullable: true }) telegramUsername?: string | null;
  @Column('text', { nullable: true }) email?: string | null;
  @Column('text', { nullable: true }) phone?: string | null;
  @Column('text', { nullable: true }) mobilePhone?: string | null;
  @Column('simple-json', { nullable: true }) parameters?: Contact['parameters'] | null;
  @Column('text', { nullable: true }) type?: string | null;
  @Column('boolean', { nullable: true }) canShowIssues?: boolean | null;
  @Column('integer', { nullable: true }) issuesCount?: number | null;
}
