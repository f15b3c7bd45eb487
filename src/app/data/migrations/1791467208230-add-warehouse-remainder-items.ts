import { SqlMigration } from './sql-migration';

export class AddWarehouseRemainderItems1791467208230 extends SqlMigration {
  readonly name = 'AddWarehouseRemainderItems1791467208230';

  protected readonly forward = [
    `CREATE TABLE "warehouse_remainder_items" (
      "id" integer PRIMARY KEY NOT NULL,
      "warehouseSequentialId" integer NOT NULL,
      "nomenclatureItemId" integer NOT NULL,
      "quantity" integer NOT NULL,
      "name" text NOT NULL,
      "unit" text NOT NULL,
      "vendorCode" text,
      "itemType" text NOT NULL
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "warehouse_remainder_items"`];
}
