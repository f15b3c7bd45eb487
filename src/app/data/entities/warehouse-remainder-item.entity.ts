import type { RemainderItem } from '@app/models/warehouse';
import { Column, Entity, PrimaryColumn } from 'typeorm';
import { NONE_AS_EMPTY } from './none-as-empty';

@Entity({ name: 'warehouse_remainder_items' })
export class WarehouseRemainderItem implements RemainderItem {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') warehouseSequentialId!: number;
  @Column('integer') nomenclatureItemId!: number;
  @Column('integer') quantity!: number;
  @Column('text') name!: string;
  @Column('text', { transformer: NONE_AS_EMPTY }) unit!: string;
  @Column('text', { nullable: true }) vendorCode?: string | null;
  @Column('text') itemType!: RemainderItem['itemType'];
}
