import { inject, type Provider } from '@angular/core';
import { injectRouteNumber } from '@app/core/ui/route-number';
import {
  IssueDocumentsRepository,
  MaterialAssetsDocumentsRepository,
} from '@app/data/repositories/bound-documents.repositories';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';

/** A page below a ticket shows the ticket's documents, any other those of the account. */
export const DOCUMENTS_OF_PAGE: Provider = {
  provide: DocumentsRepository,
  useFactory: () =>
    inject<DocumentsRepository>(
      injectRouteNumber() ? IssueDocumentsRepository : MaterialAssetsDocumentsRepository,
    ),
};

/** A ticket's documents lie below the ticket, and are read and changed there. */
export function documentAddress(document: number, issue?: number): (string | number)[] {
  return issue ? ['/issues', issue, 'documents', document] : ['/material_assets/documents', document];
}
