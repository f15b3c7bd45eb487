import { inject, Injectable } from '@angular/core';
import { ShownRecord } from '@app/core/records/shown-record';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import type { EquipmentCompanyAction } from '@app/models/material-assets-document';

/** The inventory document of one open card. */
@Injectable()
export class MaterialAssetsDocumentCardViewModel {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly repository = inject(DocumentsRepository);

  /** The ticket on whose page the document is shown, if any. */
  readonly issueSequentialId = injectRouteNumber() || undefined;

  readonly shown = new ShownRecord('document', (number) =>
    this.repository.openDocument(this.reference(number)),
  );
  readonly document = this.shown.record;

  /** The REST client tells the agent of a refusal. The document then stays as it was. */
  async changeDocumentEquipmentAction(action: EquipmentCompanyAction | null): Promise<void> {
    const document = this.document();
    if (!document) return;
    await this.loaderProvider.during(() =>
      this.repository.changeDocumentEquipmentCompanyAction(this.reference(document.sequentialId), action),
    );
  }

  private reference(documentSequentialId: number) {
    return { documentSequentialId, issueSequentialId: this.issueSequentialId };
  }
}
