import type { MaterialAssetsDocumentItem as MaterialAssetsDocumentItemRecord } from '@app/models/material-assets-document';
import { Column, Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'material_assets_document_items' })
export class MaterialAssetsDocumentItem implements MaterialAssetsDocumentItemRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') documentSequentialId!: number;
  @Column('integer') nomenclatureItemId!: number;
  @Column('integer') quantity!: number;
  @Column('text') name!: string;
  @Column('text') unit!: string;
  @Column('text', { nullable: true }) vendorCode?: string | null;
  @Column('text') itemType!: MaterialAssetsDocumentItemRecord['itemType'];
  @Column('integer', { nullable: true }) fromWarehouseRemainders?: number | null;
  @Column('integer', { nullable: true }) toWarehouseRemainders?: number | null;
}
