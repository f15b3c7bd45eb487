import { Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'warehouse_equipments' })
export class WarehouseEquipment {
  @PrimaryColumn('integer') warehouseSequentialId!: number;
  @PrimaryColumn('integer') equipmentId!: number;
}
