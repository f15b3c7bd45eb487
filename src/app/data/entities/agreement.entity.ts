import type { Agreement as AgreementRecord } from '@app/models/agreement';
import { Column, Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'agreements' })
export class Agreement implements AgreementRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') sequentialId!: number;
  @Column('boolean') active!: boolean;
  @Column('text') title!: string;
  @Column('text') billingStatus!: string;
  @Column('real', { nullable: true }) servicePeriodsCost?: number | null;
  @Column('text', { nullable: true }) servicePeriodsStartDate?: string | null;
  @Column('text', { nullable: true }) servicePeriodsEndDate?: string | null;
  @Column('simple-json', { nullable: true }) companies?: AgreementRecord['companies'];
  @Column('simple-json', { nullable: true }) defaultAssignee?: AgreementRecord['defaultAssignee'];
  @Column('simple-json', { nullable: true }) observers?: AgreementRecord['observers'];
  @Column('simple-json', { nullable: true }) parameters?: AgreementRecord['parameters'];
  @Column('integer', { nullable: true }) filesCount?: number | null;
  @Column('integer', { nullable: true }) servicePeriodsCount?: number | null;
  @Column('integer', { nullable: true }) issuesCount?: number | null;
  @Column('integer', { nullable: true }) equipmentsCount?: number | null;
  @Column('integer', { nullable: true }) maintenanceEntitiesCount?: number | null;
  @Column('boolean', { nullable: true }) canShowAttachments?: boolean | null;
  @Column('boolean', { nullable: true }) canShowServicePeriods?: boolean | null;
  @Column('boolean', { nullable: true }) canShowIssues?: boolean | null;
  @Column('boolean', { nullable: true }) canShowMaintenanceEntities?: boolean | null;
  @Column('boolean', { nullable: true }) canShowEquipments?: boolean | null;
}
