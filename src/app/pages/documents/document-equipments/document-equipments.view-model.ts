import { inject, Injectable } from '@angular/core';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { DocumentFormsRepository } from '@app/data/repositories/document-forms.repository';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { Equipment } from '@app/models/equipment';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { TranslateService } from '@ngx-translate/core';
import { DocumentContents } from '../document-contents';

/** The equipment of one inventory document. The agent may change it while the document is a draft. */
@Injectable()
export class DocumentEquipmentsViewModel {
  private readonly alertService = inject(AlertService);
  private readonly contents = inject(DocumentContents);
  private readonly formsRepository = inject(DocumentFormsRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly pickers = inject(PickersController);
  private readonly repository = inject(DocumentsRepository);
  private readonly translate = inject(TranslateService);

  readonly list = new PagedList<Equipment>(
    (page) => {
      const loading = this.repository.getDocumentEquipments(this.contents.reference, page);
      return this.contents.page(loading, 'equipmentsCount');
    },
    { kind: 'equipment' },
  );

  constructor() {
    this.contents.follow(this.list);
  }

  /** The picker stays open until the server has accepted the choice. */
  async openEquipmentsModal(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { documentSequentialId } = this.contents.reference;
    await this.pickers.chooseFromTree(
      {
        loadCollection: (params) => this.formsRepository.getEquipment(documentSequentialId, params),
        isItemSelectable: ({ type }) => type === 'equipment',
      },
      (item) => this.addEquipment(item),
    );
  }

  async handleEquipmentDelete(equipment: Equipment): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.alertService.showCustomError(
      this.text('pages.issue-documents.document-equipments.delete-equipment'),
      '',
      [
        { text: this.text('button.to-cancel'), role: 'cancel' },
        {
          text: this.text('button.delete'),
          cssClass: 'negative-button',
          handler: () => void this.deleteEquipment(equipment),
        },
      ],
    );
  }

  private async addEquipment({ value }: TreeCollectionItem): Promise<boolean> {
    const outcome = await this.loaderProvider.during(() =>
      this.repository.createDocumentEquipment(this.contents.reference, Number(value)),
    );
    return outcome.kind === 'done';
  }

  private async deleteEquipment({ id }: Equipment): Promise<void> {
    await this.loaderProvider.during(() =>
      this.repository.deleteDocumentEquipment(this.contents.reference, id),
    );
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
