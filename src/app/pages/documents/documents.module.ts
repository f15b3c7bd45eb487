import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MaterialAssetsDocumentsRepository } from '@app/data/repositories/bound-documents.repositories';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { MaterialAssetsDocumentsPage } from './list/documents.page';

/** Inventory documents, here those of the whole account. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: MaterialAssetsDocumentsPage },
      {
        path: ':documentSequentialId',
        loadChildren: () =>
          import('./card/document-card.module').then((m) => m.MaterialAssetsDocumentCardModule),
      },
    ]),
  ],
  providers: [{ provide: DocumentsRepository, useExisting: MaterialAssetsDocumentsRepository }],
})
export class MaterialAssetsDocumentsModule {}
