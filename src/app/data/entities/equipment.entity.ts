import type { Equipment as EquipmentRecord } from '@app/models/equipment';
import { Column, Entity, PrimaryColumn } from 'typeorm';
import { NONE_AS_EMPTY } from './none-as-empty';

@Entity({ name: 'equipments' })
export class Equipment implements EquipmentRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') sequentialId!: number;
  @Column('text') displayName!: string;
  @Column('text', { transformer: NONE_AS_EMPTY }) comment?: string | null;
  @Column('integer', { nullable: true }) parentId?: number | null;
  @Column('boolean', { nullable: true }) isParent?: boolean | null;
  @Column('integer', { nullable: true }) companyId?: number | null;
  @Column('text', { nullable: true }) inventoryNumber?: string | null;
  @Column('text', { nullable: true }) serialNumber?: string | null;
  @Column('simple-json', { nullable: true }) selectedInheritedData?: EquipmentRecord['selectedInheritedData'];
  @Column('simple-json', { nullable: true }) equipmentKind?: EquipmentRecord['equipmentKind'];
  @Column('simple-json', { nullable: true }) equipmentManufacturer?: EquipmentRecord['equipmentManufacturer'];
  @Column('simple-json', { nullable: true }) equipmentModel?: EquipmentRecord['equipmentModel'];
  @Column('simple-json', { nullable: true }) company?: EquipmentRecord['company'];
  @Column('simple-json', { nullable: true }) maintenanceEntity?: EquipmentRecord['maintenanceEntity'];
  @Column('simple-json', { nullable: true }) agreements?: EquipmentRecord['agreements'];
  @Column('simple-json', { nullable: true }) parameters?: EquipmentRecord['parameters'];
  @Column('boolean', { nullable: true }) canUpdateAgreements?: boolean | null;
  @Column('boolean', { nullable: true }) canUpdateTypeManufacturerModel?: boolean | null;
  @Column('boolean', { nullable: true }) canUpdateCompanyAndMaintenanceEntity?: boolean | null;
  @Column('boolean', { nullable: true }) canUpdateSerialAndInventoryNumber?: boolean | null;
  @Column('boolean', { nullable: true }) canUpdateCustomParam?: boolean | null;
  @Column('boolean', { nullable: true }) canShowIssues?: boolean | null;
  @Column('boolean', { nullable: true }) canShowAttachments?: boolean | null;
  @Column('boolean', { nullable: true }) canCreateAttachments?: boolean | null;
  @Column('boolean', { nullable: true }) canDeleteAttachments?: boolean | null;
  @Column('boolean', { nullable: true }) canShowCard?: boolean | null;
  @Column('boolean', { nullable: true }) canCreateIssue?: boolean | null;
  @Column('integer', { nullable: true }) issuesCount?: number | null;
  @Column('integer', { nullable: true }) attachmentsCount?: number | null;
  @Column('integer', { nullable: true }) nestedEquipmentsCount?: number | null;
  @Column('boolean', { nullable: true }) isPlanPresent?: boolean | null;
  @Column('boolean', { nullable: true }) canShowPlan?: boolean | null;
  @Column('simple-json', { nullable: true }) warehouse?: EquipmentRecord['warehouse'];
}
