import { inject, Injectable } from '@angular/core';
import { DocumentsApiSource } from '@app/data/api-sources/documents.api-source';
import { MaterialAssetsDocumentsApiSource } from '@app/data/api-sources/material-assets-documents.api-source';
import { DocumentsRepository } from './documents.repository';

/** All documents of the account. */
@Injectable({ providedIn: 'root' })
export class MaterialAssetsDocumentsRepository extends DocumentsRepository {
  protected readonly apiSource = inject(MaterialAssetsDocumentsApiSource);
  readonly isSearchAvailable = true;
}

/** The documents of one ticket, whose number is part of every request. */
@Injectable({ providedIn: 'root' })
export class IssueDocumentsRepository extends DocumentsRepository {
  protected readonly apiSource = inject(DocumentsApiSource);
  readonly isSearchAvailable = false;
}
