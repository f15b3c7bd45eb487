import type { TimeEntry as TimeEntryRecord } from '@app/models/time-entry';
import { Column, Entity, PrimaryColumn } from 'typeorm';
import { NONE_AS_EMPTY, NONE_AS_EMPTY_LIST } from './none-as-empty';

@Entity({ name: 'time_entries' })
export class TimeEntry implements TimeEntryRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') issue_id!: number;
  @Column('integer') issue_sequential_id!: number;
  @Column('integer') spent_time!: number;
  @Column('text', { transformer: NONE_AS_EMPTY }) comment!: string;
  @Column('text') logged_at!: string;
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST }) parameters!: TimeEntryRecord['parameters'];
  @Column('simple-json', { nullable: true }) employee?: TimeEntryRecord['employee'];
}
