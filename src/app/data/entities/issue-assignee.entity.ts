import type { IssueAssignee as IssueAssigneeRecord } from '@app/models/issue-assignee';
import { Column, Entity, PrimaryGeneratedColumn } from 'typeorm';

@Entity({ name: 'issue_assignees' })
export class IssueAssignee implements IssueAssigneeRecord {
  @PrimaryGeneratedColumn() entityId!: number;
  @Column('integer', { nullable: true }) id?: IssueAssigneeRecord['id'];
  @Column('text') name!: string;
  @Column('integer') issueSequentialId!: number;
  @Column('text', { nullable: true }) avatar_url?: string | null;
  @Column('simple-json', { nullable: true }) items?: IssueAssigneeRecord['items'];
  @Column('text') key!: string;
}
