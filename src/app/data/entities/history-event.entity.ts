import type { HistoryEvent as HistoryEventRecord } from '@app/models/history-event';
import { Column, Entity, PrimaryColumn } from 'typeorm';

export const STORED_EVENT_TYPES = ['AddAttachmentsEvent', 'AddCommentEvent'];

@Entity({ name: 'history_events' })
export class HistoryEvent implements HistoryEventRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('simple-enum', { enum: STORED_EVENT_TYPES }) type!: string;
  @Column('integer', { nullable: true }) attachmentsCount?: number | null;
  @Column('simple-json', { nullable: true }) attachments?: HistoryEventRecord['attachments'];
  @Column('simple-json', { nullable: true }) author?: HistoryEventRecord['author'];
  @Column('varchar') content!: string;
  @Column('varchar') createdAt!: string;
  @Column('integer') issueSequentialId!: number;
  @Column('boolean') isPublic!: boolean;
  @Column('boolean', { nullable: true }) edited?: boolean | null;
  @Column('boolean', { nullable: true }) sendToPartner?: boolean | null;
  @Column('boolean', { nullable: true }) hasGapBefore?: boolean | null;
}
