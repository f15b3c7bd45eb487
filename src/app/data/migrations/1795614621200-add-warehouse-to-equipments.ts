import { SqlMigration } from './sql-migration';

export class AddWarehouseToEquipments1795614621200 extends SqlMigration {
  readonly name = 'AddWarehouseToEquipments1795614621200';

  protected readonly forward = [`ALTER TABLE "equipments" ADD COLUMN "warehouse" text`];

  protected readonly reverse = [`ALTER TABLE "equipments" DROP COLUMN "warehouse"`];
}
