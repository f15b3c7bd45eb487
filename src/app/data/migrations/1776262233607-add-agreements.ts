import { SqlMigration } from './sql-migration';

export class AddAgreements1776262233607 extends SqlMigration {
  readonly name = 'AddAgreements1776262233607';

  protected readonly forward = [
    `CREATE TABLE "agreements" (
      "id" integer PRIMARY KEY NOT NULL,
      "sequentialId" integer NOT NULL,
      "active" boolean NOT NULL,
      "title" text NOT NULL,
      "billingStatus" text NOT NULL,
      "servicePeriodsCost" real,
      "servicePeriodsStartDate" text,
      "servicePeriodsEndDate" text,
      "companies" text,
      "defaultAssignee" text,
      "observers" text,
      "parameters" text,
      "filesCount" integer,
      "servicePeriodsCount" integer,
      "issuesCount" integer,
      "equipmentsCount" integer,
      "maintenanceEntitiesCount" integer,
      "canShowAttachments" boolean,
      "canShowServicePeriods" boolean,
      "canShowIssues" boolean,
      "canShowMaintenanceEntities" boolean,
      "canShowEquipments" boolean
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "agreements"`];
}
