import type { MaterialAssetsDocumentItem as MaterialAssetsDocumentItemRecord } from '@app/models/material-assets-document';
import { Column, Entity, PrimaryColumn, type ValueTransformer } from 'typeorm';
import { NONE_AS_EMPTY } from './none-as-empty';

/** The server sends null when a warehouse has none, and no value when the balance is unknown. */
const BALANCE: ValueTransformer = {
  to: (balance?: number | null) => (balance === null ? 0 : balance),
  from: (balance: number | null) => balance ?? undefined,
};

@Entity({ name: 'material_assets_document_items' })
export class MaterialAssetsDocumentItem implements MaterialAssetsDocumentItemRecord {
  @PrimaryColumn('integer') id!: number;
  @Column('integer') documentSequentialId!: number;
  @Column('integer') nomenclatureItemId!: number;
  @Column('integer') quantity!: number;
  @Column('text') name!: string;
  @Column('text', { transformer: NONE_AS_EMPTY }) unit!: string;
  @Column('text', { nullable: true }) vendorCode?: string | null;
  @Column('text') itemType!: MaterialAssetsDocumentItemRecord['itemType'];
  @Column('integer', { nullable: true, transformer: BALANCE }) fromWarehouseRemainders?: number;
  @Column('integer', { nullable: true, transformer: BALANCE }) toWarehouseRemainders?: number;
}
