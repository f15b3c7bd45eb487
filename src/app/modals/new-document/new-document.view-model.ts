import { computed, inject, Injectable, signal } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import {
  type DocumentType,
  type DocumentWarehouse,
  type MaterialAssetsDocument,
  WAREHOUSE_SIDES,
  type WarehouseSide,
} from '@app/models/material-assets-document';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { LibDateTimePickerComponent } from '@kit/date-time/lib-date-time-picker.component';
import { TranslateService } from '@ngx-translate/core';

type BySide<T> = Partial<Record<WarehouseSide, T>>;

/** Leaves time to fill in the form before the document is recorded. */
const LEAD_MS = 15 * 60_000;

/** The values of one open form for a new inventory document. */
@Injectable()
export class NewDocumentViewModel {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modalPages = inject(ModalPages);
  private readonly pickers = inject(PickersController);
  private readonly repository = inject(DocumentsRepository);
  private readonly translate = inject(TranslateService);

  readonly docType = signal<DocumentType>('posting');
  /** ISO text with the offset of the account's zone. */
  readonly accountedAt = signal('');
  readonly warehouses = signal<BySide<DocumentWarehouse>>({});
  readonly errors = signal<BySide<string>>({});
  readonly sides = computed(() => WAREHOUSE_SIDES[this.docType()]);

  private issueSequentialId?: number;

  init(issueSequentialId: number | undefined, docType: DocumentType): void {
    this.issueSequentialId = issueSequentialId;
    this.docType.set(docType);
    this.accountedAt.set(this.dateNormalizer.toISOString(new Date(Date.now() + LEAD_MS)));
  }

  async changeAccountedAt(): Promise<void> {
    const chosen = await this.modalPages.open<string>(LibDateTimePickerComponent, {
      pageTitle: this.text('modals.new-document.accounted-at'),
      value: this.accountedAt(),
      withTime: false,
    });
    if (chosen) this.accountedAt.set(chosen);
  }

  async changeWarehouse(side: WarehouseSide): Promise<void> {
    const warehouse = await this.pickers.chooseWarehouse({
      selectedWarehouseId: this.warehouses()[side]?.id,
      modalTitle: this.text(`modals.new-document.${side}-warehouse`),
    });
    if (!warehouse) return;
    this.warehouses.update((chosen) => ({ ...chosen, [side]: warehouse }));
    this.errors.update((errors) => ({ ...errors, [side]: undefined }));
  }

  /** Makes all checks, so that all messages are shown together. */
  validate(): boolean {
    const missing = this.sides().filter((side) => !this.warehouses()[side]);
    const message = this.text('validations.cant-be-empty');
    this.errors.set(Object.fromEntries(missing.map((side) => [side, message])));
    return !missing.length;
  }

  /** Returns nothing when no document was made, of which the agent has been told. */
  async submit(): Promise<MaterialAssetsDocument | undefined> {
    const outcome = await this.repository.createDocument(this.body(), this.issueSequentialId);
    return outcome.kind === 'done' ? outcome.answer : undefined;
  }

  private body(): object {
    const { from, to } = this.warehouses();
    return {
      doc_type: this.docType(),
      // The server takes whole seconds.
      accounted_at: this.accountedAt().replace(/\.\d+/, ''),
      ...(from && { from_warehouse_id: from.id }),
      ...(to && { to_warehouse_id: to.id }),
    };
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
