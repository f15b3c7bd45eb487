import type { RemainderItem } from '@app/models/warehouse';
import { Column, Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'warehouse_remainder_items' })
export class WarehouseRemainderItem implements RemainderItem {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') warehouseSequentialId!: number;
  @Column('integer') nomenclatureItemId!: number;
  @Column('integer') quantity!: number;
  @Column('text') name!: string;
  @Column('text') unit!: string;
  @Column('text', { nullable: true }) vendorCode?: string | null;
  @Column('text') itemType!: RemainderItem['itemType'];
}
