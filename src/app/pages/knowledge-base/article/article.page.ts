import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { KnowledgeBaseService } from '@app/services/knowledge-base/knowledge-base.service';
import { LibraryContent } from '../library-content';
import { LibraryFrameComponent } from '../library-frame.component';
import { injectLibraryNumber } from '../library-number';

/** An article of the knowledge base. */
@Component({
  selector: 'article',
  imports: [LibraryFrameComponent, RichTextComponent],
  template: `
    <app-library-frame title="pages.knowledge-base.article" [content]="article" [files]="files()">
      @if (article.value(); as article) {
        <div class="text surface-card">
          <h2>{{ article.name }}</h2>
          <app-rich-text [html]="article.content" [foldedHeight]="UNFOLDED" />
        </div>
      }
    </app-library-frame>
  `,
  styles: `
    .text {
      padding: var(--card-padding);
      user-select: text;
    }
    h2 {
      margin: 0 0 12px;
      font-size: var(--text-page-title-size);
      font-weight: 600;
      line-height: var(--text-page-title-line);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArticlePage {
  private readonly knowledgeBaseService = inject(KnowledgeBaseService);

  private readonly articleId = injectLibraryNumber();
  protected readonly article = new LibraryContent(() => this.knowledgeBaseService.getArticle(this.articleId));
  protected readonly files = computed(() => ({
    resource: 'article' as const,
    resourceId: this.articleId,
    count: this.article.value()?.attachments_count ?? 0,
  }));
  protected readonly UNFOLDED = Infinity;

  constructor() {
    void this.article.open();
  }
}
