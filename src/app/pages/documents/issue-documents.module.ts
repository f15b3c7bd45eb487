import { NgModule } from '@angular/core';
import { IssueDocumentsRepository } from '@app/data/repositories/bound-documents.repositories';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { MaterialAssetsDocumentsModule } from './documents.module';

/** The same pages for the documents of one ticket. */
@NgModule({
  imports: [MaterialAssetsDocumentsModule],
  providers: [{ provide: DocumentsRepository, useExisting: IssueDocumentsRepository }],
})
export class IssueMaterialAssetsDocumentsModule {}
