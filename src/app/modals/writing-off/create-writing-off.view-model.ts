import { inject, Injectable, signal } from '@angular/core';
import { WritingOffsRepository } from '@app/data/repositories/writing-offs.repository';
import type { DocumentWarehouse } from '@app/models/material-assets-document';
import type { WritingOffBody } from '@app/models/writing-off';
import { quantityError } from '@app/services/amounts/quantity-error';
import type { Outcome } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';

interface WritingOffAsset {
  name: string;
  nomenclatureItemId: number;
  quantity: string;
  warehouse?: DocumentWarehouse;
  /** The warehouse's stock of the goods. Undefined until the server has answered. */
  warehouseRemainders?: number;
}

interface Errors {
  quantity?: string;
  warehouse?: string;
}

export interface WritingOffRecord extends WritingOffAsset {
  /** Identifies the entry while others come and go. */
  id: number;
  errors: Errors;
}

/** The goods in one open form. */
@Injectable()
export class CreateWritingOffViewModel {
  private readonly translate = inject(TranslateService);
  private readonly writingOffsRepository = inject(WritingOffsRepository);

  private readonly entries = signal<readonly WritingOffRecord[]>([]);
  readonly records = this.entries.asReadonly();

  issueSequentialId = 0;
  private lastId = 0;

  /** Returns false when the ticket has no goods that can be written off. */
  async createMaterialAssetsFromIssueServices(): Promise<boolean> {
    const proposal = await this.writingOffsRepository.getProposal(this.issueSequentialId);
    const assets = (proposal?.availableServices ?? []).map(({ name, quantity, service }) => ({
      name,
      nomenclatureItemId: service.nomenclatureItemId,
      quantity: String(quantity),
    }));
    this.entries.update((records) => [...records, ...assets.map((asset) => this.newRecord(asset))]);
    return !proposal || assets.length > 0;
  }

  createMaterialAsset(asset: WritingOffAsset): void {
    this.entries.update((records) => [...records, this.newRecord(asset)]);
  }

  /** Adds the same goods again, to be taken from another warehouse. */
  duplicateMaterialAsset({ id, name, nomenclatureItemId }: WritingOffRecord): void {
    const copy = this.newRecord({ name, nomenclatureItemId, quantity: '' });
    this.entries.update((records) =>
      records.flatMap((record) => (record.id === id ? [record, copy] : [record])),
    );
  }

  removeMaterialAsset({ id }: WritingOffRecord): void {
    this.entries.update((records) => records.filter((record) => record.id !== id));
  }

  changeQuantity({ id }: WritingOffRecord, quantity: string): void {
    this.change(id, (record) => this.judged({ ...record, quantity }, 'quantity'));
  }

  async changeWarehouse({ id, nomenclatureItemId }: WritingOffRecord, warehouse: DocumentWarehouse) {
    // The stock of the previous warehouse no longer counts.
    this.change(id, (record) =>
      this.judged({ ...record, warehouse, warehouseRemainders: undefined }, 'warehouse'),
    );
    const answer = await this.writingOffsRepository.getRemainder(warehouse.sequentialId, nomenclatureItemId);
    if (!answer) return;
    // Null means that there are none; without the figure the stock is unknown.
    const { warehouseReminders = Number.POSITIVE_INFINITY } = answer;
    this.change(id, (record) =>
      // The agent may have chosen another warehouse meanwhile.
      record.warehouse === warehouse ? { ...record, warehouseRemainders: warehouseReminders ?? 0 } : record,
    );
  }

  /** Checks all entries, so that all messages are shown together. */
  validateAllMaterialAssets(): boolean {
    this.entries.update((records) => records.map((record) => this.judged(record, 'quantity', 'warehouse')));
    return this.records().every(({ errors }) => !errors.quantity && !errors.warehouse);
  }

  submitParams(): WritingOffBody {
    return {
      documents: this.records().map(({ quantity, warehouse, nomenclatureItemId }) => ({
        quantity: Number(quantity),
        warehouse_id: warehouse!.id,
        nomenclature_item_id: nomenclatureItemId,
      })),
    };
  }

  submit(): Promise<Outcome> {
    return this.writingOffsRepository.createWritingOffs(this.issueSequentialId, this.submitParams());
  }

  private newRecord(asset: WritingOffAsset): WritingOffRecord {
    return { ...asset, id: ++this.lastId, errors: {} };
  }

  private change(id: number, changed: (record: WritingOffRecord) => WritingOffRecord): void {
    this.entries.update((records) => records.map((record) => (record.id === id ? changed(record) : record)));
  }

  private judged(record: WritingOffRecord, ...fields: (keyof Errors)[]): WritingOffRecord {
    const found: Errors = {
      quantity: quantityError(record.quantity),
      warehouse: record.warehouse?.id ? undefined : 'validations.cant-be-empty',
    };
    const errors = { ...record.errors };
    for (const field of fields) {
      const error = found[field];
      errors[field] = error && (this.translate.instant(error) as string);
    }
    return { ...record, errors };
  }
}
