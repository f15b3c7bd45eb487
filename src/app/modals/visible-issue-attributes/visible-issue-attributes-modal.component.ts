import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { ReorderEndCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { DragHandleDots16IconComponent } from '@kit/icons/drag-handle-dots-16-icon.component';
import { SearchOutlineIconComponent } from '@kit/icons/search-outline-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';
import { VisibleIssueAttributesViewModel } from './visible-issue-attributes.view-model';

/** Chooses what the rows of tickets show, and stores the choice. */
@Component({
  selector: 'visible-issue-attributes-modal',
  imports: [
    AssociationRowComponent,
    DragHandleDots16IconComponent,
    EmptyNoticeComponent,
    IonContent,
    IonFooter,
    IonReorder,
    IonReorderGroup,
    LibHeaderButtonComponent,
    LibHeaderWithSearchComponent,
    LibPageHeaderComponent,
    LibSimpleButtonComponent,
    SearchOutlineIconComponent,
    TranslatePipe,
  ],
  providers: [VisibleIssueAttributesViewModel],
  templateUrl: './visible-issue-attributes-modal.component.html',
  styleUrl: './visible-issue-attributes-modal.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisibleIssueAttributesModal {
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  protected readonly ownModal = injectOwnModal();
  protected readonly vm = inject(VisibleIssueAttributesViewModel);

  protected readonly searchBarActive = signal(false);

  protected endSearch(): void {
    this.searchBarActive.set(false);
    this.vm.searchText.set('');
  }

  protected reorder({ detail }: ReorderEndCustomEvent): void {
    // False, since the changed data already moves the rows.
    void detail.complete(false);
    this.vm.moveCustom(detail.from, detail.to);
  }

  protected move(event: Event, from: number, to: number): void {
    event.preventDefault();
    this.vm.moveCustom(from, to);
    (event.target as HTMLElement).focus();
  }

  protected apply(): void {
    if (this.vm.isModified()) this.vm.saveAttributes();
    this.ownModal.dismiss();
  }

  protected reset(): void {
    this.vm.resetAttributes();
    const message = this.translate.instant('modals.visible-issue-attributes.cleared-toast') as string;
    void this.toastsService.showActionCompleteToast({ message });
    this.ownModal.dismiss();
  }
}
