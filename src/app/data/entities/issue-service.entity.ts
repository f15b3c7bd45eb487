import type { IssueService as IssueServiceRecord } from '@app/models/issue-service';
import { Column, Entity, PrimaryColumn } from 'typeorm';
import { NONE_AS_EMPTY, NONE_AS_ZERO } from './none-as-empty';

@Entity({ name: 'issue_services' })
export class IssueService implements IssueServiceRecord {
  @PrimaryColumn('integer') sequential_id!: number;
  @Column('integer') issue_sequential_id!: number;
  @Column('integer') quantity!: number;
  @Column('integer', { transformer: NONE_AS_ZERO }) discount!: number;
  @Column('integer') total!: number;
  @Column('integer') total_nds!: number;
  @Column('integer', { transformer: NONE_AS_ZERO }) nds!: number;
  @Column('text', { transformer: NONE_AS_EMPTY }) comment!: string;
  @Column('text', { transformer: NONE_AS_EMPTY }) unit!: string;
  @Column('boolean') can_edit_service!: boolean;
  @Column('simple-json', { nullable: true }) performer?: IssueServiceRecord['performer'];
  @Column('simple-json', { nullable: true }) fullpath?: IssueServiceRecord['fullpath'];
  @Column('simple-json') service!: IssueServiceRecord['service'];
}
