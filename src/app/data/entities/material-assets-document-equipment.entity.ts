import { Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'material_assets_document_equipments' })
export class MaterialAssetsDocumentEquipment {
  @PrimaryColumn('integer') documentSequentialId!: number;
  @PrimaryColumn('integer') equipmentId!: number;
}
