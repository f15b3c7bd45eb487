import type { MaterialAssetsDocument as MaterialAssetsDocumentRecord } from '@app/models/material-assets-document';
import { Column, Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'material_assets_documents' })
export class MaterialAssetsDocument implements MaterialAssetsDocumentRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') sequentialId!: number;
  @Column('text') docType!: MaterialAssetsDocumentRecord['docType'];
  @Column('text') state!: MaterialAssetsDocumentRecord['state'];
  @Column('text') accountedAt!: string;
  @Column('text') createdAt!: string;
  @Column('simple-json', { nullable: true }) fromWarehouse?: MaterialAssetsDocumentRecord['fromWarehouse'];
  @Column('simple-json', { nullable: true }) toWarehouse?: MaterialAssetsDocumentRecord['toWarehouse'];
  @Column('simple-json') author!: MaterialAssetsDocumentRecord['author'];
  @Column('text', { nullable: true }) description?: string | null;
  @Column('integer', { nullable: true }) issueSequentialId?: number | null;
  @Column('simple-json', { nullable: true }) company?: MaterialAssetsDocumentRecord['company'];
  @Column('integer', { nullable: true }) equipmentsCount?: number | null;
  @Column('integer', { nullable: true }) documentItemsCount?: number | null;
  @Column('text', { nullable: true })
  equipmentCompanyAction?: MaterialAssetsDocumentRecord['equipmentCompanyAction'];
}
