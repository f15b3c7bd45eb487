import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import { map, filter, type Observable } from 'rxjs';

/** Inventory documents as they become known anew. Lists and cards of whole documents follow them by themselves. */
@Injectable({ providedIn: 'root' })
export class DocumentsUpdateEvents {
  private readonly recordChanges = inject(RecordChanges);

  readonly subject$: Observable<MaterialAssetsDocument> = this.recordChanges.of('document').pipe(
    map(({ record }) => record),
    filter((document) => document !== undefined),
  );

  /** The repository does this for every change that goes through it. */
  emit(document: MaterialAssetsDocument): void {
    this.recordChanges.changed('document', document);
  }
}
