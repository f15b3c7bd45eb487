import { inject, Injectable } from '@angular/core';
import { ErrorsHandler } from '@app/core/http/errors-handler';
import { EventsBus } from '@app/core/ui/events-bus';
import { DocumentsApiSource } from '@app/data/api-sources/documents.api-source';
import { ServicesApiSource } from '@app/data/api-sources/services.api-source';
import type { WritingOffBody, WritingOffDocuments, WritingOffProposal } from '@app/models/writing-off';
import { bodyOf, ServerOrLocal } from './server-or-local';

/** Goods that leave the warehouses for a ticket. Only the server knows them and what is in stock. */
@Injectable({ providedIn: 'root' })
export class WritingOffsRepository {
  private readonly apiSource = inject(ServicesApiSource);
  private readonly documentsApiSource = inject(DocumentsApiSource);
  private readonly errorsHandler = inject(ErrorsHandler);
  private readonly eventsBus = inject(EventsBus);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getWritingOffs(issueNumber: number): Promise<WritingOffDocuments | undefined> {
    return bodyOf(this.apiSource.getWritingOffDocuments(issueNumber));
  }

  getProposal(issueNumber: number): Promise<WritingOffProposal | undefined> {
    return bodyOf(this.apiSource.getMaterialAssetsFromIssueServices(issueNumber));
  }

  /** False when nothing was written off; the agent then knows why. */
  async createWritingOffs(issueNumber: number, body: WritingOffBody): Promise<boolean> {
    const answer = await this.serverOrLocal.send(
      () => bodyOf(this.apiSource.createWritingOffDocument(issueNumber, body)),
      (result) => {
        if (!result.success) return void this.errorsHandler.showRefusal(result);
        this.eventsBus.publish('created:writing_offs', issueNumber);
        this.eventsBus.publish('outdated:issue_item');
      },
    );
    return answer?.success === true;
  }

  /** How much of the goods a warehouse has. Its answer may leave the figure out. */
  getRemainder(
    warehouseNumber: number,
    nomenclatureItemId: number,
  ): Promise<{ warehouseReminders?: number | null } | undefined> {
    return bodyOf(this.documentsApiSource.getNomenclatureItemRemainders(warehouseNumber, nomenclatureItemId));
  }
}
