import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type {
  KnowledgeBaseArticle,
  KnowledgeBaseSearchNode,
  KnowledgeBaseSection,
  KnowledgeBaseSectionTile,
} from '@app/models/knowledge-base';

/** The account's knowledge base, for which a network is needed. Sections and articles are named by their number. */
@Injectable({ providedIn: 'root' })
export class KnowledgeBaseService {
  private readonly requestService = inject(RequestService);

  getSections(): Promise<BodyOrNothing<KnowledgeBaseSectionTile[]>> {
    return this.getList('knowledge_base/sections/');
  }

  getSection(id: number): Promise<RecordAnswer<KnowledgeBaseSection>> {
    return this.getRecord(`knowledge_base/sections/${id}`);
  }

  getArticle(id: number): Promise<RecordAnswer<KnowledgeBaseArticle>> {
    return this.getRecord(`knowledge_base/articles/${id}`);
  }

  search(params = { query: '' }): Promise<BodyOrNothing<KnowledgeBaseSearchNode[]>> {
    return this.getList('knowledge_base/search', params);
  }

  private async getList<T>(path: string, params?: object): Promise<BodyOrNothing<T[]>> {
    const answer = await this.requestService.get<T[]>(path, params);
    return !answer || Array.isArray(answer) ? answer : undefined;
  }

  private getRecord<T>(path: string): Promise<RecordAnswer<T>> {
    return this.requestService.getRecord(path, (answer) => !!(answer as { name?: string } | null)?.name);
  }
}
