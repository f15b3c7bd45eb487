import { Column, Entity, PrimaryColumn } from 'typeorm';

/** When the agent last had a stored ticket on the screen, in a list or opened. */
@Entity({ name: 'issue_uses' })
export class IssueUse {
  @PrimaryColumn('integer') issueSequentialId!: number;
  @Column('integer') usedAt!: number;
}
