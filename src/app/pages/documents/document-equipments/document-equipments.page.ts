import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EquipmentsListItemCardComponent } from '@app/components/equipments-list-item-card/equipments-list-item-card.component';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { IonFab } from '@ionic/angular/ion-fab';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { DocumentContents } from '../document-contents';
import { DOCUMENTS_OF_PAGE } from '../document-pages';
import { DocumentEquipmentsViewModel } from './document-equipments.view-model';

/** The equipment of an inventory document. */
@Component({
  selector: 'app-document-equipments-page',
  imports: [
    Add24IconComponent,
    EquipmentsListItemCardComponent,
    FabButtonComponent,
    IonFab,
    ListFrameComponent,
    ListRowDirective,
    TranslatePipe,
  ],
  providers: [DOCUMENTS_OF_PAGE, DocumentContents, DocumentEquipmentsViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      title="pages.issue-documents.document-equipments.title"
      emptyText="pages.issue-documents.document-equipments.no-items"
      rowTestId="equipment"
      [emptyIcon]="EmptyIcon"
      [list]="vm.list"
      [rowsOpen]="false"
    >
      <ng-template #above>
        @if (contents.canEdit()) {
          <ion-fab slot="fixed" vertical="bottom" horizontal="end">
            <app-fab-button data-testid="add" (click)="vm.openEquipmentsModal()">
              <add-24-icon width="24" height="24" />
              {{ 'button.add' | translate }}
            </app-fab-button>
          </ion-fab>
        }
      </ng-template>
      <ng-template let-equipment [listRow]="vm.list">
        <app-equipments-list-item-card
          [equipment]="equipment"
          [removable]="contents.canEdit()"
          (deleteEquipment)="vm.handleEquipmentDelete(equipment)"
        />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentEquipmentsPage {
  protected readonly contents = inject(DocumentContents);
  protected readonly vm = inject(DocumentEquipmentsViewModel);

  protected readonly EmptyIcon = EquipmentsIconComponent;

  constructor() {
    void this.vm.list.reload();
  }
}
