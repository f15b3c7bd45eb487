import type { Warehouse as WarehouseRecord } from '@app/models/warehouse';
import { Column, Entity, PrimaryColumn } from 'typeorm';
import { NONE_AS_EMPTY_LIST } from './none-as-empty';

@Entity({ name: 'warehouses' })
export class Warehouse implements WarehouseRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') sequentialId!: number;
  @Column('text') name!: string;
  @Column('boolean') active!: boolean;
  @Column('text', { nullable: true }) externalId?: string | null;
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST }) assignees!: WarehouseRecord['assignees'];
  @Column('simple-json', { transformer: NONE_AS_EMPTY_LIST }) observers!: WarehouseRecord['observers'];
  @Column('integer', { nullable: true }) remaindersCount?: number | null;
  @Column('integer', { nullable: true }) equipmentsCount?: number | null;
  @Column('simple-json', { nullable: true }) policies?: WarehouseRecord['policies'];
}
