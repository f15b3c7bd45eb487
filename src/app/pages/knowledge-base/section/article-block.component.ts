import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { KnowledgeBaseArticleItem } from '@app/models/knowledge-base';
import { FileContentTypeIconComponent } from '@kit/icons/file-content-type-icon.component';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';

/** An article in its section. The page handles the tap. */
@Component({
  selector: 'article-block',
  imports: [FileContentTypeIconComponent],
  hostDirectives: [TapTargetDirective],
  host: { class: 'surface-card' },
  template: `
    <div class="facts">
      <file-content-type-icon width="20" height="20" />
      <div class="name">{{ article().name }}</div>
    </div>
  `,
  styleUrl: '../blocks.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArticleBlockComponent {
  readonly article = input.required<KnowledgeBaseArticleItem>();
}
