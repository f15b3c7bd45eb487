import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type {
  KnowledgeBaseArticle,
  KnowledgeBaseSearchNode,
  KnowledgeBaseSection,
  KnowledgeBaseSectionTile,
} from '@app/models/knowledge-base';

/** The account's library, which is read online only. Sections and articles are named by their number. */
@Injectable({ providedIn: 'root' })
export class KnowledgeBaseService {
  private readonly requestService = inject(RequestService);

  getSections(): Promise<BodyOrNothing<KnowledgeBaseSectionTile[]>> {
    return this.requestService.get('knowledge_base/sections/');
  }

  getSection(id: number): Promise<BodyOrNothing<KnowledgeBaseSection>> {
    return this.requestService.get(`knowledge_base/sections/${id}`);
  }

  getArticle(id: number): Promise<BodyOrNothing<KnowledgeBaseArticle>> {
    return this.requestService.get(`knowledge_base/articles/${id}`);
  }

  search(params = { query: '' }): Promise<BodyOrNothing<KnowledgeBaseSearchNode[]>> {
    return this.requestService.get('knowledge_base/search', params);
  }
}
