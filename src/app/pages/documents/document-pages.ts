import { inject, type Provider } from '@angular/core';
import { injectRouteNumber } from '@app/core/ui/route-number';
import {
  IssueDocumentsRepository,
  MaterialAssetsDocumentsRepository,
} from '@app/data/repositories/bound-documents.repositories';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';

/** Pages below a ticket use the documents of the ticket, all others those of the account. */
export const DOCUMENTS_OF_PAGE: Provider = {
  provide: DocumentsRepository,
  useFactory: () =>
    inject<DocumentsRepository>(
      injectRouteNumber() ? IssueDocumentsRepository : MaterialAssetsDocumentsRepository,
    ),
};

/** The address of a document. A ticket's documents have pages of their own below the ticket. */
export function documentAddress(document: number, issue?: number): (string | number)[] {
  return issue ? ['/issues', issue, 'documents', document] : ['/material_assets/documents', document];
}
