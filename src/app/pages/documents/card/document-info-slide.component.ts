import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { LinkToDirective } from '@app/directives/link-to.directive';
import type { EquipmentCompanyAction } from '@app/models/material-assets-document';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DocumentFieldsComponent } from '../document-fields.component';
import { MaterialAssetsDocumentCardViewModel } from './material-assets-document-card.view-model';

const BINDINGS: readonly (EquipmentCompanyAction | null)[] = [
  null,
  'add_equipment_company',
  'remove_equipment_company',
];

/** The warehouses, date and client of an inventory document. */
@Component({
  selector: 'app-document-info-slide',
  imports: [
    DocumentFieldsComponent,
    LibSelectFieldComponent,
    LibFactComponent,
    TranslatePipe,
    LinkToDirective,
  ],
  templateUrl: './document-info-slide.component.html',
  styleUrl: '../document-fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentInfoSlideComponent {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly translate = inject(TranslateService);
  protected readonly vm = inject(MaterialAssetsDocumentCardViewModel);

  protected readonly document = this.vm.document;

  protected textOf(action: EquipmentCompanyAction | null | undefined): string {
    return `pages.issue-documents.equipment-company-action.values.${action ?? 'not-mentioned'}`;
  }

  /** Only in a draft can the agent choose whether the equipment will belong to the client. */
  protected async showCreateActions(event: Event): Promise<void> {
    if (this.document()?.state !== 'drafted') return;
    await this.actionsPopoverController.open(
      event,
      BINDINGS.map((action) => ({
        title: this.translate.instant(this.textOf(action)) as string,
        handler: () => this.vm.changeDocumentEquipmentAction(action),
      })),
    );
  }
}
