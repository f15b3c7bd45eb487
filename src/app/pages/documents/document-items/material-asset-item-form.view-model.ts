import { computed, inject, Injectable, signal } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { DocumentFormsRepository } from '@app/data/repositories/document-forms.repository';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type {
  DocumentType,
  ItemRelatedAttributes,
  MaterialAssetsDocumentItem,
} from '@app/models/material-assets-document';
import { TranslateService } from '@ngx-translate/core';
import { DocumentContents } from '../document-contents';
import { balancesOf, exceedsStock } from './document-stock';

interface FormErrors {
  nomenclatureItem?: string;
  quantity?: string;
}

/** A typing error such as "1..5" must not be read as 1. */
const ONE_NUMBER = /^\s*[+-]?\d*\.?\d*(e[+-]?\d+)?\D*$/i;

const quantityIn = (text: string): number => (ONE_NUMBER.test(text) ? Number.parseFloat(text) : NaN);

/** The values of one open form for goods of a document. */
@Injectable()
export class MaterialAssetItemFormViewModel {
  private readonly contents = inject(DocumentContents);
  private readonly formsRepository = inject(DocumentFormsRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly pickers = inject(PickersController);
  private readonly repository = inject(DocumentsRepository);
  private readonly translate = inject(TranslateService);

  private readonly docType = signal<DocumentType>('posting');
  private editedItemId?: number;

  /** Its `id` is that of the goods, not of the document's item. */
  readonly nomenclatureItem = signal<ItemRelatedAttributes | undefined>(undefined);
  readonly quantity = signal('');
  readonly errors = signal<FormErrors>({});

  readonly balances = computed(() => balancesOf(this.docType(), this.nomenclatureItem()));
  /** Only a warning: there may be more when the document is recorded. */
  readonly isQuantityTooMuch = computed(() =>
    exceedsStock(this.docType(), quantityIn(this.quantity()), this.nomenclatureItem()),
  );

  init(docType: DocumentType, item?: MaterialAssetsDocumentItem): void {
    this.docType.set(docType);
    if (!item) return;
    this.editedItemId = item.id;
    this.nomenclatureItem.set({ ...item, id: item.nomenclatureItemId });
    this.onQuantityChange(String(item.quantity));
  }

  async changeNomenclatureItem(): Promise<void> {
    const chosen = await this.pickers.chooseFromTree({
      selected: { value: this.nomenclatureItem()?.id ?? '', type: 'item' },
      loadCollection: (params) => this.formsRepository.getGoods(params),
      isItemSelectable: ({ type }) => type === 'item',
    });
    if (!chosen) return;
    if (chosen.value) await this.loadRelatedFormAttributes(Number(chosen.value));
    else this.nomenclatureItem.set(undefined);
  }

  resetNomenclature(): void {
    this.nomenclatureItem.set(undefined);
  }

  onQuantityChange(text: string): void {
    this.quantity.set(text);
    this.tell({ quantity: this.quantityError() });
  }

  /** Returns the saved item. Returns nothing when the form has errors or the server didn't save it. */
  async submit(): Promise<MaterialAssetsDocumentItem | undefined> {
    const goods = this.nomenclatureItem();
    const error = this.quantityError();
    this.tell({ nomenclatureItem: goods ? undefined : 'validations.cant-be-empty', quantity: error });
    if (!goods || error) return undefined;

    const { reference } = this.contents;
    const body = { nomenclature_item_id: goods.id, quantity: quantityIn(this.quantity()) };
    const outcome = await (this.editedItemId
      ? this.repository.updateDocumentItem(reference, this.editedItemId, body)
      : this.repository.createDocumentItem(reference, body));
    return outcome.kind === 'done' ? outcome.answer : undefined;
  }

  /** After a failure the goods that were chosen before are kept. */
  private async loadRelatedFormAttributes(nomenclatureItemId: number): Promise<void> {
    const attributes = await this.loaderProvider.during(() =>
      this.repository.getItemRelatedAttributes(this.contents.reference, nomenclatureItemId),
    );
    if (!attributes) return;
    this.nomenclatureItem.set(attributes);
    this.tell({ nomenclatureItem: undefined });
  }

  private quantityError(): string | undefined {
    const quantity = quantityIn(this.quantity());
    if (!Number.isFinite(quantity)) return 'validations.wrong-parameter';
    return quantity > 0 ? undefined : 'modals.material-asset-item-form.errors.cannot-be-zero';
  }

  /** @param errors keys of texts. */
  private tell(errors: FormErrors): void {
    const texts = Object.entries(errors).map(([field, key]: [string, string | undefined]) => [
      field,
      key && (this.translate.instant(key) as string),
    ]);
    this.errors.update((current) => ({ ...current, ...(Object.fromEntries(texts) as FormErrors) }));
  }
}
