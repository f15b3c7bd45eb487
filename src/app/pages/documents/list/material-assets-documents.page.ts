import { ChangeDetectionStrategy, Component, computed, inject, Injector, viewChild } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { DOCUMENT_TYPE_ICONS, DOCUMENT_TYPES } from '@app/components/document-header/document-type-icons';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { DocumentType, MaterialAssetsDocument } from '@app/models/material-assets-document';
import { IonFab } from '@ionic/angular/ion-fab';
import { NavController } from '@ionic/angular/nav-controller';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { BoxEdit24IconComponent } from '@kit/icons/box-edit-24-icon.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { documentAddress, DOCUMENTS_OF_PAGE } from '../document-pages';
import { DocumentsListItemComponent } from './documents-list-item.component';
import { DocumentsListViewModel } from './documents-list.view-model';

/** Inventory documents of the account or of one ticket. */
@Component({
  selector: 'app-material-assets-documents-page',
  imports: [
    Add24IconComponent,
    DocumentsListItemComponent,
    FabButtonComponent,
    IonFab,
    LibChipFilterComponent,
    LibIconHostComponent,
    ListFrameComponent,
    ListRowDirective,
    TranslatePipe,
  ],
  providers: [DOCUMENTS_OF_PAGE, DocumentsListViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      rowTestId="document"
      emptyText="pages.issue-documents.no-items"
      notFoundText="pages.issue-documents.no-items"
      [emptyIcon]="EMPTY_ICON"
      [title]="vm.isSearchAvailable ? 'pages.material-assets-documents.title' : 'pages.issue-documents.title'"
      [list]="vm.list"
      [search]="search()"
      (opened)="open($event)"
    >
      <ng-template #above>
        @if (vm.canCreateDocuments()) {
          <ion-fab slot="fixed" vertical="bottom" horizontal="end">
            <app-fab-button data-testid="create-document" (click)="showCreateActions($event)">
              <add-24-icon width="24" height="24" />
              {{ 'button.add' | translate }}
            </app-fab-button>
          </ion-fab>
        }
        @if (vm.hasDocuments()) {
          <div class="chips">
            @for (type of FILTERS; track type) {
              <lib-chip-filter
                [class.selected]="vm.selectedFilter() === type"
                [attr.data-testid]="'filter-' + (type ?? 'all')"
                (click)="setFilter(type)"
              >
                @if (type) {
                  <lib-icon-host [icon]="ICONS[type]" [size]="16" />
                }
                {{ 'pages.issue-documents.filters.' + (type ?? 'all') | translate }}
              </lib-chip-filter>
            }
          </div>
        }
      </ng-template>
      <ng-template let-document [listRow]="vm.list">
        <app-documents-list-item [document]="document" [issueSequentialId]="vm.issueSequentialId" />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaterialAssetsDocumentsPage {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly translate = inject(TranslateService);
  protected readonly vm = inject(DocumentsListViewModel);

  protected readonly EMPTY_ICON = BoxEdit24IconComponent;
  protected readonly FILTERS = [undefined, ...DOCUMENT_TYPES];
  protected readonly ICONS = DOCUMENT_TYPE_ICONS;
  /** Modals lie outside the page, so they get its `DocumentsRepository` by this injector. */
  private readonly modalInjector = Injector.create({
    providers: [{ provide: DocumentsRepository, useValue: inject(DocumentsRepository) }],
  });
  private readonly frame = viewChild.required<ListFrameComponent<MaterialAssetsDocument>>(ListFrameComponent);

  protected readonly search = computed(() =>
    this.vm.isSearchAvailable && this.vm.hasDocuments() ? this.vm.search : undefined,
  );

  constructor() {
    void this.vm.list.reload();
  }

  protected async setFilter(type: DocumentType | undefined): Promise<void> {
    await this.loaderProvider.during(() => this.vm.setFilter(type));
    await this.frame().scrollToTop();
  }

  protected async showCreateActions(event: Event): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.actionsPopoverController.open(
      event,
      DOCUMENT_TYPES.map((type) => ({
        title: this.translate.instant(`pages.issue-documents.filters.${type}`) as string,
        icon: DOCUMENT_TYPE_ICONS[type],
        handler: () => this.createDocument(type),
      })),
    );
  }

  protected open({ sequentialId }: MaterialAssetsDocument): Promise<boolean> {
    return this.navController.navigateForward(documentAddress(sequentialId, this.vm.issueSequentialId));
  }

  private async createDocument(type: DocumentType): Promise<void> {
    const { NewDocumentModalComponent } =
      await import('@app/modals/new-document/new-document-modal.component');
    const document = await this.modalPages.open<MaterialAssetsDocument>(
      NewDocumentModalComponent,
      { docType: type, issueSequentialId: this.vm.issueSequentialId },
      { injector: this.modalInjector },
    );
    if (document) await this.open(document);
  }
}
