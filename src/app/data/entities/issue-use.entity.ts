import { Column, Entity, PrimaryColumn } from 'typeorm';

/** When the agent last saw a stored ticket, in a list or on its card. */
@Entity({ name: 'issue_uses' })
export class IssueUse {
  @PrimaryColumn('integer') issueSequentialId!: number;
  @Column('integer') usedAt!: number;
}
