import { SqlMigration } from './sql-migration';

export class AddWarehouseEquipments1791467381705 extends SqlMigration {
  readonly name = 'AddWarehouseEquipments1791467381705';

  protected readonly forward = [
    `CREATE TABLE "warehouse_equipments" (
      "warehouseSequentialId" integer NOT NULL,
      "equipmentId" integer NOT NULL,
      PRIMARY KEY ("warehouseSequentialId", "equipmentId")
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "warehouse_equipments"`];
}
