import type { ServicePeriod as ServicePeriodRecord } from '@app/models/agreement';
import { Column, Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'service_periods' })
export class ServicePeriod implements ServicePeriodRecord {
  @PrimaryColumn('integer') sequentialId!: number;
  @PrimaryColumn('integer') agreementSequentialId!: number;
  @Column('text', { nullable: true }) startDate?: string | null;
  @Column('text', { nullable: true }) endDate?: string | null;
  @Column('real', { nullable: true }) cost?: number | null;
  @Column('text', { nullable: true }) comment?: string | null;
  @Column('boolean', { nullable: true }) postpay?: boolean | null;
  @Column('boolean', { nullable: true }) paid?: boolean | null;
  @Column('text', { nullable: true }) reminderDate?: string | null;
}
