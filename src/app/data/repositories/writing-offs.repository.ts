import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import { EventsBus } from '@app/core/ui/events-bus';
import { DocumentsApiSource } from '@app/data/api-sources/documents.api-source';
import { ServicesApiSource } from '@app/data/api-sources/services.api-source';
import type { WritingOffBody, WritingOffDocuments, WritingOffProposal } from '@app/models/writing-off';
import type { Outcome } from '@kit/http/outcome';
import { ServerOrLocal } from './server-or-local';

/** Writes off goods for a ticket. Only the server knows the goods and their stock. */
@Injectable({ providedIn: 'root' })
export class WritingOffsRepository {
  private readonly apiSource = inject(ServicesApiSource);
  private readonly documentsApiSource = inject(DocumentsApiSource);
  private readonly eventsBus = inject(EventsBus);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getWritingOffs(issueNumber: number): Promise<BodyOrNothing<WritingOffDocuments>> {
    return this.apiSource.getWritingOffDocuments(issueNumber);
  }

  getProposal(issueNumber: number): Promise<BodyOrNothing<WritingOffProposal>> {
    return this.apiSource.getMaterialAssetsFromIssueServices(issueNumber);
  }

  createWritingOffs(issueNumber: number, body: WritingOffBody): Promise<Outcome> {
    return this.serverOrLocal.change(
      () => this.apiSource.createWritingOffDocument(issueNumber, body),
      () => {
        this.eventsBus.publish('created:writing_offs', issueNumber);
        this.eventsBus.publish('outdated:issue_item');
      },
    );
  }

  /** How much of the goods a warehouse has. The answer may lack the figure. */
  getRemainder(
    warehouseNumber: number,
    nomenclatureItemId: number,
  ): Promise<BodyOrNothing<{ warehouseReminders?: number | null }>> {
    return this.documentsApiSource.getNomenclatureItemRemainders(warehouseNumber, nomenclatureItemId);
  }
}
