import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { IonFab } from '@ionic/angular/ion-fab';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { DocumentContents } from '../document-contents';
import { DOCUMENTS_OF_PAGE } from '../document-pages';
import { DocumentItemCardComponent } from './document-item-card.component';
import { DocumentItemsViewModel } from './document-items.view-model';

/** The goods of an inventory document. */
@Component({
  selector: 'app-document-items-page',
  imports: [
    Add24IconComponent,
    DocumentItemCardComponent,
    FabButtonComponent,
    IonFab,
    ListFrameComponent,
    ListRowDirective,
    TranslatePipe,
  ],
  providers: [DOCUMENTS_OF_PAGE, DocumentContents, DocumentItemsViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      title="pages.issue-documents.document-material-assets.title"
      emptyText="pages.issue-documents.document-material-assets.no-items"
      rowTestId="item"
      [list]="vm.list"
      [rowsOpen]="false"
    >
      <ng-template #above>
        @if (vm.canEdit()) {
          <ion-fab slot="fixed" vertical="bottom" horizontal="end">
            <app-fab-button data-testid="add" (click)="vm.openCreateModal()">
              <add-24-icon width="24" height="24" />
              {{ 'button.add' | translate }}
            </app-fab-button>
          </ion-fab>
        }
      </ng-template>
      <ng-template let-item [listRow]="vm.list">
        <app-item-card
          [item]="item"
          [docType]="vm.docType()"
          [isAccounted]="vm.isAccounted()"
          [canEdit]="vm.canEdit()"
          (actions)="vm.openActions($event, item)"
        />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentItemsPage {
  protected readonly vm = inject(DocumentItemsViewModel);

  constructor() {
    void this.vm.list.reload();
  }
}
