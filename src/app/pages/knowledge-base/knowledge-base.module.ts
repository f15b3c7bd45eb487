import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { KnowledgeBasePage } from './home/knowledge-base.page';

/** The account's library. Its sections and articles are named by number, alone or after their title. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: KnowledgeBasePage },
      { path: 'sections', pathMatch: 'full', redirectTo: '/knowledge_base' },
      {
        path: 'sections/:id',
        loadComponent: () => import('./section/section.page').then((m) => m.SectionPage),
      },
      {
        path: 'articles/:id',
        loadComponent: () => import('./article/article.page').then((m) => m.ArticlePage),
      },
      {
        path: 'search/:query',
        loadComponent: () => import('./search/search.page').then((m) => m.KnowledgeBaseSearchPage),
      },
      {
        path: 'attachments',
        loadComponent: () =>
          import('./attachments/knowledge-base-attachments.page').then((m) => m.KnowledgeBaseAttachmentsPage),
      },
    ]),
  ],
})
export class KnowledgeBaseModule {}
