import { computed, DestroyRef, inject, Injectable, Injector, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { type AppEvents, EventsBus } from '@app/core/ui/events-bus';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { OpenScreen } from '@app/core/ui/open-screen';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import {
  type DocumentType,
  type MaterialAssetsDocumentItem,
  WAREHOUSE_SIDES,
} from '@app/models/material-assets-document';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { TranslateService } from '@ngx-translate/core';
import { DocumentContents } from '../document-contents';

/** The goods of one inventory document. The agent may change them while the document is a draft. */
@Injectable()
export class DocumentItemsViewModel {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly repository = inject(DocumentsRepository);
  private readonly translate = inject(TranslateService);
  private readonly contents = inject(DocumentContents);

  /** Modals lie outside the page, so they get its `DocumentsRepository` by this injector. */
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
    const eventsBus = inject(EventsBus);
    const changes = [
      eventsBus.subscribe('changed:document_item', (change) => this.showItem(change)),
      eventsBus.subscribe('removed:document_item', (id) => this.list.remove(id)),
    ];
    inject(DestroyRef).onDestroy(() => changes.forEach((change) => change.unsubscribe()));
    this.contents.follow(this.list);
  }

  openCreateModal(): Promise<void> {
    return this.openForm();
  }

  async openActions(event: Event, item: MaterialAssetsDocumentItem): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        title: this.translate.instant('button.edit') as string,
        icon: PenOutline24IconComponent,
        handler: () => this.openLatest(item),
      },
      {
        title: this.translate.instant('button.delete') as string,
        icon: DeleteOutline24IconComponent,
        type: 'critic',
        handler: () => this.deleteItem(item),
      },
    ]);
  }

  /** A new item comes last. */
  private showItem({ documentNumber, item }: AppEvents['changed:document_item']): void {
    const isHere = documentNumber === this.contents.reference.documentSequentialId;
    if (isHere && !this.list.update(item)) this.list.addLast(item);
  }

  private async deleteItem({ id }: MaterialAssetsDocumentItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.loaderProvider.during(() => this.repository.deleteDocumentItem(this.contents.reference, id));
  }

  /** The form sends the whole line back, so it begins with what the server has now. */
  private async openLatest({ id }: MaterialAssetsDocumentItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const left = this.openScreen.signal;
    const item = await this.loaderProvider.during(() => this.list.loadLatest(id));
    if (item && this.canEdit() && !left.aborted) await this.openForm(item);
  }

  private async openForm(editableItem?: MaterialAssetsDocumentItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { MaterialAssetItemFormModalComponent } =
      await import('./material-asset-item-form-modal.component');
    await this.modalPages.open(
      MaterialAssetItemFormModalComponent,
      { docType: this.docType(), editableItem },
      { injector: this.modalInjector },
    );
  }

  /** The document's card passes the type on. Without it the document is loaded. */
  private async findDocType(known: string | null): Promise<void> {
    if (known && Object.hasOwn(WAREHOUSE_SIDES, known)) return this.docType.set(known as DocumentType);
    const document = await this.repository.getDocument(this.contents.reference);
    if (document) this.docType.set(document.docType);
  }
}
