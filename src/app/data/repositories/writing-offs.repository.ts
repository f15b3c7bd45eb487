import { inject, Injectable } from '@angular/core';
import { EventsBus } from '@app/core/ui/events-bus';
import { DocumentsApiSource } from '@app/data/api-sources/documents.api-source';
import { ServicesApiSource } from '@app/data/api-sources/services.api-source';
import type { TreePage } from '@app/models/tree-page';
import type { WritingOffBody, WritingOffDocuments, WritingOffProposal } from '@app/models/writing-off';
import { isAnswerLost } from './answered-record';
import { bodyOf, ServerOrLocal } from './server-or-local';

/** Unknown when the answer got lost: the goods may have been written off. */
export type WritingOffOutcome = 'done' | 'failed' | 'unknown';

/** Goods that leave the warehouses for a ticket. Only the server knows them and what is in stock. */
@Injectable({ providedIn: 'root' })
export class WritingOffsRepository {
  private readonly apiSource = inject(ServicesApiSource);
  private readonly documentsApiSource = inject(DocumentsApiSource);
  private readonly eventsBus = inject(EventsBus);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getWritingOffs(issueNumber: number): Promise<WritingOffDocuments | undefined> {
    return bodyOf(this.apiSource.getWritingOffDocuments(issueNumber));
  }

  getProposal(issueNumber: number): Promise<WritingOffProposal | undefined> {
    return bodyOf(this.apiSource.getMaterialAssetsFromIssueServices(issueNumber));
  }

  /** After a refusal or a failure the client has told the agent why. */
  createWritingOffs(issueNumber: number, body: WritingOffBody): Promise<WritingOffOutcome> {
    return this.serverOrLocal.send(
      async () => {
        const result = await this.apiSource.createWritingOffDocument(issueNumber, body);
        if (isAnswerLost(result)) return 'unknown';
        return result.data?.success === true ? 'done' : 'failed';
      },
      (outcome) => {
        if (outcome === 'failed') return;
        this.eventsBus.publish('outdated:writing_offs', issueNumber);
        this.eventsBus.publish('outdated:issue_item');
      },
    );
  }

  getGoods(params: object): Promise<TreePage | undefined> {
    return bodyOf(this.documentsApiSource.getNomenclatureGroupedItems(params));
  }

  /** How much of the goods a warehouse has. Its answer may leave the figure out. */
  getRemainder(
    warehouseNumber: number,
    nomenclatureItemId: number,
  ): Promise<{ warehouseReminders?: number | null } | undefined> {
    return bodyOf(this.documentsApiSource.getNomenclatureItemRemainders(warehouseNumber, nomenclatureItemId));
  }
}
