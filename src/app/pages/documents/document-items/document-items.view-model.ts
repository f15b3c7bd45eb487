import { computed, inject, Injectable, Injector, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { PagedList } from '@app/core/lists/paged-list';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { DocumentsRepository, isErrorResponse } from '@app/data/repositories/documents.repository';
import {
  type DocumentType,
  type MaterialAssetsDocumentItem,
  WAREHOUSE_SIDES,
} from '@app/models/material-assets-document';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { TranslateService } from '@ngx-translate/core';
import { DocumentContents } from '../document-contents';

/** The goods of one inventory document, which the agent may change while it is a draft. */
@Injectable()
export class DocumentItemsViewModel {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly repository = inject(DocumentsRepository);
  private readonly translate = inject(TranslateService);
  private readonly contents = inject(DocumentContents);

  /** Modals lie outside the page, which decides where its documents are changed. */
  private readonly modalInjector = Injector.create({
    providers: [
      { provide: DocumentsRepository, useValue: this.repository },
      { provide: DocumentContents, useValue: this.contents },
    ],
  });

  readonly docType = signal<DocumentType | undefined>(undefined);
  readonly list = new PagedList<MaterialAssetsDocumentItem>((page) => {
    const loading = this.repository.getDocumentItems(this.contents.reference, page);
    return this.contents.page(loading, 'documentItemsCount');
  });

  readonly isAccounted = computed(() => this.contents.state() === 'accounted');
  readonly canEdit = computed(() => this.contents.canEdit() && !!this.docType());

  constructor() {
    void this.findDocType(inject(ActivatedRoute).snapshot.paramMap.get('documentType'));
    reloadWhenUnanswered(async () => {
      await this.list.reload();
      this.tellCount();
    });
  }

  async openCreateModal(): Promise<void> {
    const item = await this.openForm();
    if (!item) return;
    this.list.addLast(item);
    this.tellCount();
  }

  async openActions(event: Event, item: MaterialAssetsDocumentItem): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        title: this.translate.instant('button.edit') as string,
        icon: PenOutline24IconComponent,
        handler: () => this.openEditModal(item),
      },
      {
        title: this.translate.instant('button.delete') as string,
        icon: DeleteOutline24IconComponent,
        type: 'critic',
        handler: () => this.deleteItem(item),
      },
    ]);
  }

  private async openEditModal(editableItem: MaterialAssetsDocumentItem): Promise<void> {
    const item = await this.openForm(editableItem);
    if (item) this.list.update(item);
  }

  private async deleteItem({ id }: MaterialAssetsDocumentItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { success, data } = await this.loaderProvider.during(() =>
      this.repository.deleteDocumentItem(this.contents.reference, id),
    );
    if (!success || isErrorResponse(data)) return;
    this.list.remove(id);
    this.tellCount();
  }

  private async openForm(
    editableItem?: MaterialAssetsDocumentItem,
  ): Promise<MaterialAssetsDocumentItem | undefined> {
    if (!this.networkService.hasConnection(true)) return undefined;
    const { MaterialAssetItemFormModalComponent } =
      await import('./material-asset-item-form-modal.component');
    return this.modalPages.open<MaterialAssetsDocumentItem>(
      MaterialAssetItemFormModalComponent,
      { docType: this.docType(), editableItem },
      { injector: this.modalInjector },
    );
  }

  private tellCount(): void {
    this.contents.tellCount({ documentItemsCount: this.list.state().totalCount });
  }

  /** The document's card hands it over; an address from elsewhere may not. */
  private async findDocType(known: string | null): Promise<void> {
    if (known && Object.hasOwn(WAREHOUSE_SIDES, known)) return this.docType.set(known as DocumentType);
    const document = await this.repository.getDocument(this.contents.reference);
    if (document) this.docType.set(document.docType);
  }
}
